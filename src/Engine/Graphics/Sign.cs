using System.Numerics;

namespace Engine;

/// <summary>Shows text or a picture on a quad in the world, centred on the node and facing its +Z.</summary>
public sealed class Sign : Component
{
    /// <summary>Texture coordinates of the quad's corners, starting at the top left.</summary>
    private static readonly Vector2[] Corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    private readonly Material _material = new(Shader.Sprite) { Blend = Blend.Transparent };
    private readonly Mesh _board = new() { Name = "Sign", Positions = new Vector3[4], Normals = new Vector3[4], TextureCoordinates = Corners, Indices = [0, 1, 2, 0, 2, 3] };
    private Sprite? _picture;
    private Look _shown;

    [Inject] private readonly Paintings _paintings = null!;
    [Inject] private readonly Content _content = null!;

    public string Text { get; set; } = "";

    /// <summary>Asset name of the picture shown while there is no text, such as "pictures/icons/star".</summary>
    public string? Picture { get; init; }

    /// <summary>Height of the picture, or font size of the text, in world units.</summary>
    public float Size { get; set; } = 1;
    public Color Color { get; set; } = Color.White;
    public Color? Outline { get; set; }

    protected override void OnWake()
    {
        if (Picture is not null)
            _picture = _content.Load<Sprite>(Picture);
        Node.Add(new MeshRenderer { Mesh = _board, Material = _material, CastsShadow = false });
        Show();
    }

    protected override void OnLateUpdate() => Show();

    protected override void OnDestroy()
    {
        if (Picture is not null)
            _content.Release<Sprite>(Picture);
    }

    private void Show()
    {
        // plain text is rendered white and tinted, so colour changes need no new texture
        var isPlain = Text == "" || Outline is null;
        _material.Color = isPlain ? Color : Color.White.WithAlpha(Color.A);
        var look = new Look(Text, Size, isPlain ? Color.White : Color.WithAlpha(1), Outline);
        if (look == _shown)
            return;
        _shown = look;
        var sprite = Text == "" ? _picture : _paintings.Text(Text, Size / Canvas.UnitsToWorld, look.Ink, Outline);
        UpdateQuad(sprite);
    }

    private void UpdateQuad(Sprite? sprite)
    {
        var size = Vector2.Zero;
        if (sprite is not null)
        {
            _material.Set("_MainTex", sprite.Texture);
            size = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
            size *= sprite == _picture ? Size / size.Y : Canvas.UnitsToWorld / sprite.TexelsPerUnit;
        }
        // seen from the front, the node's -X points to the right
        for (var i = 0; i < Corners.Length; i++)
            _board.Positions[i] = new Vector3((new Vector2(0.5f) - Corners[i]) * size, 0);
        _board.Changed();
    }

    private readonly record struct Look(string Text, float Size, Color Ink, Color? Outline);
}
