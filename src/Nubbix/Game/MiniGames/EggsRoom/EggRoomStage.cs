/*
 * Assembles the egg room's scenery under a root node and keeps the parts that other code works
 * with. Build adds visible models together with the bodies and invisible walls that confine the
 * eggs. The order matters where one part needs another, as the pet needs the camera.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>The egg room's scenery: the stand, the rug for the eggs, the hammer, the watching pet and the camera.</summary>
public sealed record EggRoomStage(CameraDisplacer Camera, EggTaker Taker, Hammer Hammer, Onlooker Pet)
{
    /// <summary>
    /// Reached through the camera's scene, so the camera's node must be in a scene.
    /// </summary>
    public World World => Camera.Scene.World;

    /// <summary>
    /// Public because EggsRoomScene.Prepare loads this model before Build uses it.
    /// </summary>
    public const string RoomModel = "models/eggs/room";

    public static EggRoomStage Build(Node root, Content content)
    {
        var room = root.Add(content.Load<Model>(RoomModel).Build("Room"));
        // Each name must match a part of the room model that has a MeshRenderer, or Build throws
        // here.
        foreach (var surface in new[] { "Wall", "Niche", "Floor", "Rug" })
            room.Find(surface)!.Get<MeshRenderer>()!.CastsShadow = false;
        // The box is 1 high and centred at -0.4, so its top lies at 0.1, the height at which the
        // pet stands.
        root.Add(new Node("Ground", new Body(Form.Box(new Vector3(30, 1, 30))) { IsHeld = true }) { Position = new Vector3(0, -0.4f, 0) });
        // The walls are 1 thick, so the side walls at 4.5 and -4.5 leave the eggs the space from
        // -4 to 4.
        foreach (var (size, place) in InvisibleWalls)
            root.Add(new Node("Glass", new Body(Form.Box(size)) { IsHeld = true, Holds = DroppedEgg.Layer }) { Position = place });
        root.Add(new Node("Light", new Light { Reach = 11 }) { Position = new Vector3(0, 5, 0), Rotation = Light.FromAboveFront });

        var sparkles = root.Add(PetEffects.Sparkles(content, radius: 4.5f));
        sparkles.Position = new Vector3(0, 6, 0);

        var camera = new Camera { Background = Color.Hex("CDBBF3"), FieldOfView = 33 };
        var displacer = new CameraDisplacer();
        // The displacer finds the camera on its own node, so the two must share one. Its OnWake
        // sets the starting position and angles, which is why none are given here.
        root.Add(new Node("Camera", camera, displacer));

        var taker = new EggTaker(StartOpenLootBoxButton.Create(content));
        root.Add(new Node("Stand", content.Load<Model>("models/eggs/stand").Build(), taker,
            new Body(Form.Box(new Vector3(3.4f, 1.8f, 3.4f), new Vector3(0, 0.9f, 0))) { IsHeld = true }) { Scale = new Vector3(1.05f) });

        var hammer = new Hammer(content.Load<Model>("models/eggs/hammer"));
        root.Add(new Node("Hammer", hammer));

        // The template needs the camera created above and must carry an Onlooker, which the return
        // statement reads back from the node.
        var pet = root.Add(Onlooker.Template(content, camera, gazeDistance: 18));
        (pet.Position, pet.Angles, pet.Scale) = (new Vector3(2.95f, 0.1f, 2.2f), new Vector3(0, -22, 0), new Vector3(0.48f));
        pet.Add(new Body(Form.Capsule(2.4f, 6, new Vector3(0, 3, 0))) { IsHeld = true });
        return new EggRoomStage(displacer, taker, hammer, pet.Get<Onlooker>()!);
    }

    /// <summary>Invisible walls that keep the eggs where they can be seen and reached.</summary>
    private static (Vector3 Size, Vector3 Place)[] InvisibleWalls =>
    [
        (new(1, 30, 30), new(4.5f, 15, 0)), (new(1, 30, 30), new(-4.5f, 15, 0)),
        (new(30, 30, 1), new(0, 15, 6)), (new(30, 30, 1), new(0, 15, -3)),
        // keeps eggs from rolling behind the "Open all" button
        (new(3.4f, 30, 1), new(0, 15, 5.3f)),
        // keeps eggs from covering the pet
        (new(3.4f, 30, 2.4f), new(3.3f, 15, 4.7f)),
    ];
}
