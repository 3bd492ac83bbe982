using System.Numerics;

namespace Engine;

/// <summary>A text or a picture that stands in the world, its middle at the node. It can be read from where the node looks.</summary>
public sealed class Sign : Component
{
    private readonly MeshRenderer _board = new() { CastsShadow = false, Material = new Material(Shader.Sprite) { Blend = Blend.Transparent }, Mesh = NewBoard() };
    private Sprite? _shown;
    private float _shownSize;

    [Inject] private readonly Paintings _paintings = null!;
    [Inject] private readonly Content _content = null!;

    public string Text { get; set; } = "";

    /// <summary>Shown while there is no text. Its name in the content, such as "pictures/icons/star".</summary>
    public string? Picture { get; init; }

    /// <summary>How high the picture or a line of text is, in world units.</summary>
    public float Size { get; set; } = 1;
    public Color Color { get; set; } = Color.White;
    public Color? Outline { get; set; }

    private Sprite? _picture;

    protected override void OnWake()
    {
        _picture = Picture is null ? null : _content.Load<Sprite>(Picture);
        Node.Add(_board);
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
        // as on a label, plain letters are painted white, so that their colour can change freely
        var isPlain = Text == "" || Outline is null;
        _board.Material.Color = isPlain ? Color : Color.White.WithAlpha(Color.A);
        var sprite = Text == "" ? _picture : _paintings.Text(Text, Size / Canvas.UnitsToWorld, isPlain ? Color.White : Color.WithAlpha(1), Outline);
        if (sprite == _shown && Size == _shownSize)
            return;
        (_shown, _shownSize) = (sprite, Size);
        _board.Enabled = sprite is not null;
        if (sprite is null)
            return;

        _board.Material.Set("_MainTex", sprite.Texture);
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        size *= Text == "" ? Size / size.Y : Canvas.UnitsToWorld / sprite.TexelsPerUnit;
        var positions = _board.Mesh!.Positions;
        for (var i = 0; i < positions.Length; i++)
            positions[i] = new Vector3((0.5f - Corners[i].X) * size.X, (0.5f - Corners[i].Y) * size.Y, 0);
        _board.Mesh.Changed();
    }

    /// <summary>Of the picture, from its top left; whoever looks at the node has -X to the right.</summary>
    private static readonly Vector2[] Corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    private static Mesh NewBoard() => new()
    {
        Name = "Sign", Positions = new Vector3[4], Normals = [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ], TextureCoordinates = Corners, Indices = [0, 1, 2, 0, 2, 3],
    };
}
