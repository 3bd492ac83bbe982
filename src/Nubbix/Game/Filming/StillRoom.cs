using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Filming;

/// <summary>The blurred room behind the pet in the filming scene. It is static and expensive to draw, so it is rendered once into a texture.</summary>
public sealed class StillRoom(Vector3 position, Vector3 angles, float fieldOfView) : Component
{
    private const float BlurRadius = 0.022f;

    /// <summary>Bokeh blur: bright spots become discs.</summary>
    private static readonly Shader Blur = new("soft-room", """
        uniform float Radius;

        void paint(inout vec4 color)
        {
            vec3 sum = vec3(0);
            float all = 0.0;
            for (int i = 0; i < 90; i++)
            {
                float far = sqrt((float(i) + 0.5) / 90.0) * Radius, turn = float(i) * 2.39996;
                vec3 c = texture(picture, uv + far * vec2(cos(turn), sin(turn) * 0.5625)).rgb;
                float weight = 1.0 + 5.0 * pow(max(c.r, max(c.g, c.b)), 10.0);
                sum += c * weight;
                all += weight;
            }
            color = vec4(sum / all, 1);
        }
        """);

    [Inject] private readonly Content _content = null!;

    private Node _room = null!;

    public RenderTexture Picture { get; } = new(540, 960);

    protected override void OnWake()
    {
        var home = _content.Load<Model>(HomeStage.RoomModel).Build("Home", castsShadow: false);
        home.Find("NightSky")?.IsActive = false;
        var soft = new PostPass(Blur);
        soft.Material.Set("Radius", BlurRadius);
        var camera = new Camera { FieldOfView = fieldOfView, Background = Color.Hex("FFC9B0"), Layers = ~(1 << HomeStage.PetLayer), Target = Picture, PostPasses = { soft } };
        _room = Node.Add(new Node("Room", home, new Node("Camera", camera) { Position = position, Angles = angles }));
    }

    /// <summary>Renders again on every enable, because a render texture that isn't shown may be released.</summary>
    protected override void OnEnable() => Waits.Forget(async () =>
    {
        _room.IsActive = true;
        await Waits.NextFrame();
        await Waits.EndOfFrame();
        _room.IsActive = false;
    });
}
