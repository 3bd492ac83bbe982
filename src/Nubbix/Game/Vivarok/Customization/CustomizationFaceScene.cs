using System.Numerics;
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>The fitting room: a second pet that wears what the player tries on, rendered into a texture for the wardrobe screens.</summary>
public sealed class CustomizationFaceScene : SceneTemplate
{
    private const string RoomModel = "models/room/boutique";

    private const float EyeHeight = 2.75f, Distance = 28.7f, HalfHeight = 8.05f, Pitch = 3;

    public override Task Prepare(Content content) => Task.WhenAll(content.LoadAsync<Model>(HomeStage.PetModel), content.LoadAsync<Model>(RoomModel));

    public override void Build(Scene scene)
    {
        var content = scene.Container.Resolve<Content>();
        scene.Root.Add(content.Load<Model>(RoomModel).Build("Room", castsShadow: false));

        var gaze = scene.Root.Add(new Node("Gaze target") { Position = new Vector3(0, 3.4f, 20) });
        var pet = new VivarokView(content.Load<Model>(HomeStage.PetModel)) { GazeTarget = gaze };
        scene.Root.Add(new Node("Vivarok", pet, new CustomizationSetup(), new FittingJoy(gaze)));
        scene.Container.Single<PreviewCustomizationManager>(pet);

        scene.Root.Add(new Node("Music", new PlaceMusic("sounds/music/wardrobe")));
        scene.Root.Add(new Node("Light", new Light { Reach = 7 }) { Position = new Vector3(0, 3, 0), Rotation = Light.Toward(new Vector3(0.1f, -0.9f, -0.75f)) });
        var turn = Quaternion.CreateFromYawPitchRoll(MathF.PI, float.DegreesToRadians(Pitch), 0);
        scene.Root.Add(new Node("Camera", new Camera
        {
            Target = scene.Container.Resolve<ICustomizationPreviewService>().CustomizationPreviewTexture,
            FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(HalfHeight / Distance)),
            Background = Color.Hex("F4E4DA"),
        }) { Rotation = turn, Position = new Vector3(0, EyeHeight, 0) - Vector3.Transform(Vector3.UnitZ, turn) * Distance });
    }
}

/// <summary>Dresses the fitting room's pet in the outfit that the player is trying on.</summary>
public sealed class PreviewCustomizationManager(VivarokView pet, ICustomizationPreviewService preview) : IInitializable, IDisposable, ICustomizationProfileProvider
{
    private readonly CustomizationSetup _setup = pet.Node.Get<CustomizationSetup>()!;

    public CustomizationProfile Profile => preview.CurrentPreviewProfile;

    public void Initialize() => _setup.AddProvider(this);
    public void Dispose() => _setup.RemoveProvider(this);
}
