using Nubbix.Effects;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Dissolves the room that the pet leaves into the one that it enters. The old room is rendered once more, into a texture that then fades out.</summary>
public sealed class RoomFade : SimpleFilter
{
    private const float FadeTime = 0.3f;

    /// <summary>Render layer of the old room while its picture is taken.</summary>
    private const int Layer = 2;

    private static readonly Shader Dissolve = new("room-fade", """
        uniform sampler2D _Old;
        uniform float _Share;

        void paint(inout vec4 color) { color.rgb = mix(color.rgb, texture(_Old, vec2(uv.x, 1.0 - uv.y)).rgb, _Share); }
        """);

    private readonly Camera _camera = new() { Layers = 1 << Layer, Target = new RenderTexture((int)Camera.Screen.X, (int)Camera.Screen.Y) { FollowsScreen = true } };

    [Inject] private readonly Tweens _tweens = null!;

    public RoomFade() : base(Dissolve) => Enabled = false;

    /// <summary>Shows the old room over the new one and starts to fade it. The old room must stay active until the task ends, after one frame.</summary>
    public async Task From(Node old)
    {
        _tweens.Kill(this);
        Show(1);
        (_camera.FieldOfView, _camera.Background) = (Camera.FieldOfView, Camera.Background);
        (old.Layer, _camera.Node.IsActive) = (Layer, true);
        await Waits.EndOfFrame();
        (old.Layer, _camera.Node.IsActive) = (0, false);
        _ = _tweens.To(this, 1, 0, FadeTime, Show);
    }

    protected override void OnWake()
    {
        Material.Set("_Old", _camera.Target);
        Node.Add(new Node("Old room", _camera) { IsActive = false });
    }

    private void Show(float share)
    {
        Material.Set("_Share", share);
        Enabled = share > 0;
    }
}
