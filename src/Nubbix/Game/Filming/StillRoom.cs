using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Filming;

/// <summary>The home far behind the pet, out of focus. It is costly to draw and stands still, so it is drawn once and kept as a picture.</summary>
public sealed class StillRoom(Vector3 place, Vector3 way, float fieldOfView) : Component
{
    private const float Softness = 0.022f;

    /// <summary>Lights grow to discs, as a camera sees them.</summary>
    private static readonly Shader Soft = new("soft-room", """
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
        var soft = new PostPass(Soft);
        soft.Material.Set("Radius", Softness);
        var camera = new Camera { FieldOfView = fieldOfView, Background = Color.Hex("FFC9B0"), Layers = ~(1 << HomeStage.PetLayer), Target = Picture, PostPasses = { soft } };
        _room = Node.Add(new Node("Room", home, new Node("Camera", camera) { Position = place, Angles = way }));
    }

    /// <summary>Each time anew, for nobody keeps a picture that isn't shown.</summary>
    protected override void OnEnable() => Waits.Forget(async () =>
    {
        _room.IsActive = true;
        await Waits.NextFrame();
        await Waits.EndOfFrame();
        _room.IsActive = false;
    });
}
