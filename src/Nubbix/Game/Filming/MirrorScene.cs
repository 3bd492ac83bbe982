using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Filming;

/// <summary>The filming scene: the pet, seen from close up and slightly above as in a selfie, mirrors the player's expressions.</summary>
public sealed class MirrorScene : SceneTemplate
{
    public const string Name = "FaceTracking";

    /// <summary>The camera's field of view in degrees, wide enough to include the pet's feelers and a hat.</summary>
    private const float FieldOfView = 60;

    /// <summary>Pivot for turning and leaning. With the pivot at its feet, the pet's face would leave the frame.</summary>
    private static readonly Vector3 Neck = new(0, 2.2f, 0);

    private static readonly Vector3 CameraPosition = new(0, 6.6f, 8.7f), CameraAngles = new(22.5f, 180, 0);

    /// <summary>Composites the pet over the room and adds the game's name as a watermark.</summary>
    private static readonly Shader Composing = new("film", """
        uniform sampler2D Room, Sign;

        void paint(inout vec4 color)
        {
            color = vec4(texture(Room, uv).rgb * (1.0 - color.a) + color.rgb, 1.0);
            vec2 at = (uv - vec2(0.774, 0.952)) / vec2(0.186, 0.036);
            if (at == clamp(at, 0.0, 1.0))
                color.rgb = mix(color.rgb, vec3(1.0), 0.85 * texture(Sign, at).a);
        }
        """);

    public override Task Prepare(Content content) =>
        Task.WhenAll(content.LoadAsync<Model>(HomeStage.PetModel), content.LoadAsync<Model>(HomeStage.RoomModel));

    public override void Build(Scene scene)
    {
        var container = scene.Container;
        var set = new FilmSet(container.Resolve<ICustomizationService>());
        container.Value(set);
        // the live recorder is for computers that are fast enough to capture in real time
        if (container.Resolve<IRemoteConfigService>().GetValue("isLiveRecorderEnabled").BoolValue)
            container.Single<LiveRecorder>(set);
        else
            container.Single<ReplayRecorder>(set);

        var room = new StillRoom(CameraPosition, CameraAngles, FieldOfView);
        var composing = new PostPass(Composing);
        composing.Material.Set("Room", room.Picture);
        composing.Material.Set("Sign", container.Resolve<Content>().Load<Texture>("pictures/film/name"));
        var camera = new Camera { FieldOfView = FieldOfView, Target = set.Picture, Layers = 1 << HomeStage.PetLayer, PostPasses = { composing } };

        scene.Root.Add(new Node("Set", room, set.Leader,
            new Node("Head", set.Face, new Node("Pet", new StagePet(set.Face.Clip, set)) { Position = -Neck, Layer = HomeStage.PetLayer }) { Position = Neck + new Vector3(0.1f, 0, 0) },
            new Node("Light", new Light { Reach = 10 }) { Position = new Vector3(0, 4, 0), Rotation = Light.FromAboveFront },
            new Node("Camera", camera) { Position = CameraPosition, Angles = CameraAngles }));
    }
}
