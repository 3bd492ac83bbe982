/*
 * Assembles the node tree of the home scene and returns the parts that the installers need later.
 * Two nested cameras split the picture: the parent draws the pet's layer orthographically, and its
 * child draws the rest in perspective. Build shares one Light and one Moonlight between the
 * objects that light the room and the camera that shows the filter. The static factories for flies
 * and dirt put their nodes on the pet's layer, so that they are drawn by the same camera as the
 * pet.
 */
using System.Numerics;
using Nubbix.Game.Mechanics.Cleaning;
using Nubbix.Game.Vivarok.Audio;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Builds and holds the home scene's objects: room, pet, light and cameras.</summary>
public sealed record HomeStage(VivarokView Pet, Node Camera, Light Light, Node GazeTarget, Node Room, RoomFade RoomFade)
{
    public const string PetModel = "models/pet";
    public const string RoomModel = "models/room/room";

    /// <summary>Render layer of the pet and everything that touches it; drawn in front of the room.</summary>
    public const int PetLayer = 1;

    /// <summary>The camera position that the room was modelled for; it puts the pet a third of the way up the screen.</summary>
    private static readonly Vector3 CameraPosition = new(0, 5.05f, 28.7f);

    public static HomeStage Build(Node root, Content content)
    {
        var room = root.Add(content.Load<Model>(RoomModel).Build("Room"));
        // Names that the model doesn't contain give null and are dropped by OfType, so a missing
        // surface is skipped without an error.
        foreach (var surface in new[] { "Wall", "Floor", "Rug", "DaySky" }.Select(room.Find).OfType<Node>())
            surface.Get<MeshRenderer>()!.CastsShadow = false;

        var pet = new VivarokView(content.Load<Model>(PetModel));
        root.Add(new Node("Vivarok", pet, new AudioSource(), new VivarokAnimationsAudio(content), new MovementEffects(content), new CustomizationSetup(), new Nightcap()) { Layer = PetLayer });

        var light = new Light { Reach = 12 };
        // NightRoom changes this very Moonlight, which must also sit on the gameplay camera to act
        // as its filter; two separate instances would leave the screen unchanged at night.
        var moonlight = new Moonlight();
        room.Add(new NightRoom(light, moonlight));
        root.Add(new Node("Light", light) { Position = new Vector3(0, 5, 0), Rotation = Light.FromAboveFront });

        var fade = new RoomFade();
        // The masks complement each other: 1 << 1 selects only the pet's layer and its inverse all
        // others, so nothing is drawn by both. The room camera must stay a direct child, because
        // RoomCamera reads the orthographic size from its parent.
        var camera = root.Add(new Node("Gameplay camera",
            new Camera { IsOrthographic = true, Depth = 1, Layers = 1 << PetLayer }, new CameraAdjuster(), moonlight,
            new Node("Room camera", new Camera { Layers = ~(1 << PetLayer), Background = Color.Hex("F4E4DA") }, new RoomCamera(), fade))
            { Position = CameraPosition, Angles = new Vector3(0, 180, 0) });

        var gazeTarget = root.Add(new Node("Gaze target") { Position = new Vector3(0, 3.4f, 20) });
        (pet.GazeTarget, pet.Eye) = (gazeTarget, camera);
        return new HomeStage(pet, camera, light, gazeTarget, room, fade);
    }

    public static Node Fly(Content content) => OnThePet(content.Load<Model>("models/props/fly").Build("Fly"), new Fly(),
        new AudioSource { Sound = "sounds/room/flies", Loop = true, Volume = 0.3f });

    /// <summary>Factories for every type of dirt that can stick to the pet.</summary>
    public static IReadOnlyList<Func<Node>> Dirt(Content content) =>
        [.. Enum.GetValues<DirtType>().Select<DirtType, Func<Node>>(type => () =>
            OnThePet(new Node("Dirt", content.Load<Model>($"models/dirt/{ModelOf(type)}").Build()), new Dirt(type), new Collider(Form.Ball(0.6f)) { Layer = CleaningScene.DirtLayer }))];

    /// <summary>
    /// The result is part of a model path, so a new DirtType needs a model with its lowercase name
    /// or its own case here.
    /// </summary>
    private static string ModelOf(DirtType type) => type == DirtType.Oreo ? "biscuit" : type.ToString().ToLowerInvariant();

    private static Node OnThePet(Node node, params ReadOnlySpan<Component> behaviour)
    {
        node.Layer = PetLayer;
        foreach (var component in behaviour)
            node.Add(component);
        return node;
    }
}
