/*
 * Lays out the garden in a single pass through the constructor and exposes the objects that the
 * game code needs. World objects go under the root node, while timers and gauges go on the Signs
 * canvas and are placed by projecting world positions through the camera. The camera and canvas
 * are therefore created before the pots and tools. Other code gets the results through the Camera,
 * Pet, Plants and Tools properties.
 */
using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Builds the garden's scenery: three steps, with pots on the upper two and tools on the lowest, and the watching pet behind them.</summary>
public sealed class GardenStage
{
    /// <summary>
    /// Pitch is the camera's downward tilt in degrees, and Distance is how far it stands from the
    /// point it looks at, in world units.
    /// </summary>
    private const float Pitch = 11, Distance = 28.7f;
    private const string Earth = "8A5A3C";

    /// <summary>
    /// GardenScene.Prepare loads this list, so a model that is added to the stage under
    /// models/garden needs an entry here too.
    /// </summary>
    public static readonly IReadOnlyList<string> Models =
    [
        HomeStage.PetModel, "models/garden/terrace", "models/garden/pot-empty",
        "models/garden/seeds", "models/garden/fertilizer", "models/garden/watering-can", "models/garden/shovel", .. PlantView.Models,
    ];

    /// <summary>World positions of the pots, left to right, upper step first. +x is left on the screen.</summary>
    private static readonly Vector3[] Pots = [new(2.55f, 4.7f, -2.2f), new(-2.55f, 4.7f, -2.2f), new(2.4f, 0.2f, 0.9f), new(-2.4f, 0.2f, 0.9f)];

    /// <summary>Offset from a tool to its gauge, in world units.</summary>
    private static readonly Vector3 BelowTool = new(0, 0.3f, 0.95f);

    private readonly Node _root;
    private readonly Content _content;
    private readonly RectNode _signs;

    public GardenStage(Node root, Content content, IGardenToolService tools, float rise)
    {
        (_root, _content) = (root, content);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Pitch));
        Camera = new Camera { Background = Color.Hex("8ED6FB"), FieldOfView = 33, Rise = rise };
        // Backing away from (0, 4.1, 0) along the tilted line of sight keeps that point in the
        // middle of the view when Pitch or Distance changes. With 11 degrees and 28.7 units, the
        // camera is at about y = 9.6, z = 28.2, and the turn of 180 degrees makes it face the
        // pots.
        root.Add(new Node("Camera", Camera) { Position = new Vector3(0, 4.1f + Distance * sin, Distance * cos), Angles = new Vector3(Pitch, 180, 0) });
        root.Add(new Node("Light", new Light { Reach = 13 }) { Position = new Vector3(0, 5, 0), Rotation = Light.FromAboveFront });
        _signs = root.Add(new RectNode("Signs", new Canvas()));

        var terrace = root.Add(Build("terrace"));
        // Each name must match a node of the terrace model that has a MeshRenderer, because the
        // results are used without a null check.
        foreach (var surface in new[] { "Sky", "Clouds", "Hills", "LowBoard", "LowFront" })
            terrace.Find(surface)!.Get<MeshRenderer>()!.CastsShadow = false;
        Pet = AddPet();
        // The number of pots also sets the range of plant kinds: GardenGamePlayManager.FreeKind
        // picks from 0 up to the count, so four pots use kinds 0 to 3.
        Plants = [.. Pots.Select(AddPot)];
        Tools =
        [
            AddTool(new GardenToolView(GardenToolType.Seeds, Load("seeds"), Shelf(0), GardenToolView.Strew, Crumbs("D9A35B"))),
            AddTool(new GardenToolView(GardenToolType.Fertilizer, Load("fertilizer"), Shelf(1), GardenToolView.Strew, Crumbs("8BD346"))),
            AddTool(new WateringCanToolView(Load("watering-can"), Shelf(2), Water())),
            AddTool(new GardenToolView(GardenToolType.Shovel, Load("shovel"), Shelf(3), GardenToolView.Dig, Crumbs(Earth))),
        ];
        foreach (var tool in Tools)
        {
            // An infinite tool, or one without a record, gets no gauge. The gauge is pinned below
            // the tool's Home rather than attached to the tool, so it stays at the shelf when the
            // tool is carried away.
            if (tools.GetToolRecord(tool.ToolType) is { IsInfiniteTool: false } record)
                tool.Gauge = Pin(GardenToolGauge.Template(record, tool), tool.Home + BelowTool);
        }
    }

    public Camera Camera { get; }
    public Onlooker Pet { get; }
    public IReadOnlyList<GardenPlantBehaviour> Plants { get; }
    public IReadOnlyList<GardenToolView> Tools { get; }

    /// <summary>
    /// Centres four places around x = 0: places 0 to 3 give x = 3.18, 1.06, -1.06 and -3.18, which
    /// is left to right on the screen.
    /// </summary>
    private static Vector3 Shelf(int place) => new((1.5f - place) * 2.12f, -2.25f, 4);

    private GardenPlantBehaviour AddPot(Vector3 place)
    {
        var timer = _signs.Add(GardenPlantTimer.Template(Camera, place));
        var (dust, leaves, sparkles) = (BurstParticles("crumb", Earth), BurstParticles("crumb", "7CC950"), Sparkles());
        var animator = new PlantAnimator(Build("pot-empty"), dust, leaves, sparkles);
        // The box's middle is half its height above the base, so it stands on the step. A lower
        // pot's box ends at y = 0.2 + 4.2 = 4.4, just under the upper pots' base at 4.7.
        var collider = new Collider(Form.Box(new Vector3(2.7f, 4.2f, 2.2f), new Vector3(0, 2.1f, 0)));
        var plant = new GardenPlantBehaviour(collider, animator, timer.Get<GardenPlantTimer>()!);
        // The animator holds the same particle systems that are placed here, so these offsets
        // decide where its effects appear.
        _root.Add(new Node("Pot", collider, plant, new Node("Plant", animator), new Node("Dust", dust) { Position = new Vector3(0, 2, 0.6f) },
            new Node("Leaves", leaves) { Position = new Vector3(0, 2.6f, 0.6f) },
            new Node("Sparkles", sparkles) { Position = new Vector3(0, 2.6f, 1) }) { Position = place });
        return plant;
    }

    private GardenToolView AddTool(GardenToolView tool)
    {
        _root.Add(new Node($"{tool.ToolType}", tool));
        return tool;
    }

    private Onlooker AddPet()
    {
        var pet = _root.Add(Onlooker.Template(_content, Camera, gazeDistance: 18));
        (pet.Position, pet.Scale) = (new Vector3(0, 3.55f, -4.6f), new Vector3(0.72f));
        return pet.Get<Onlooker>()!;
    }

    /// <summary>
    /// Gravity alone carries a drop about 1 to 1.5 units down within its life, so a change to Life
    /// or Gravity also changes how far the water reaches.
    /// </summary>
    private ParticleSystem Water() => new()
    {
        Mesh = Mesh("drop"), Material = new Material(Shader.Clay) { Color = Color.Hex("4FB8FF"), Gloss = 1, Glow = 0.2f }, PlaysOnStart = false,
        Rate = 80, Life = (0.34f, 0.42f), Size = (0.25f, 0.4f), Speed = (0.5f, 2), Cone = 100, Radius = 0.3f, Gravity = new Vector3(0, -17, 0),
    };

    /// <summary>Creates the particles that a tool drops into a pot.</summary>
    private ParticleSystem Crumbs(string color) => new()
    {
        Mesh = Mesh("crumb"), Material = new Material(Shader.Clay) { Color = Color.Hex(color), Glow = 0.2f }, PlaysOnStart = false,
        Rate = 40, Duration = 0.5f, Life = (0.3f, 0.4f), Size = (0.15f, 0.3f), Speed = (0, 1), Cone = 180, Radius = 0.3f, Gravity = new Vector3(0, -14, 0),
    };

    /// <summary>
    /// The size curve keeps a piece large at first and shrinks it to nothing at the end: 0.75 of
    /// its size halfway through its life, 0.19 at nine tenths.
    /// </summary>
    private ParticleSystem BurstParticles(string thing, string color) => new()
    {
        Mesh = Mesh(thing), Material = new Material(Shader.Clay) { Color = Color.Hex(color), Glow = 0.3f }, PlaysOnStart = false,
        Burst = 12, Life = (0.5f, 0.9f), Size = (0.4f, 0.8f), Speed = (2, 4), Cone = 80, Radius = 0.5f, Gravity = new Vector3(0, -5, 0), Spin = (-200, 200), SizeOverLife = life => 1 - life * life,
    };

    /// <summary>Creates the small stars that twinkle around a plant until they are stopped.</summary>
    private ParticleSystem Sparkles() => new()
    {
        Mesh = Mesh("star"), Material = new Material(Shader.Clay) { Color = Color.Hex("FFC933"), Glow = 0.5f }, PlaysOnStart = false,
        Burst = 10, Rate = 2.5f, Life = (0.8f, 1.4f), Size = (0.35f, 0.6f), Speed = (0.3f, 1), Cone = 60, Radius = 1.3f, Spin = (-40, 40), SizeOverLife = life => MathF.Sin(MathF.PI * life),
    };

    private RectNode Pin(RectNode sign, Vector3 place)
    {
        // Converts a screen position to an offset from the middle of the screen: on a 1000 by 2000
        // screen, (600, 900) becomes (100, -100). It is calculated once, so a later camera move
        // would leave the sign behind.
        sign.AnchoredPosition = Camera.ToScreen(place) - Camera.Screen / 2;
        return _signs.Add(sign);
    }

    private Mesh Mesh(string effect) => _content.Load<Model>($"models/effects/{effect}").Parts[0].Mesh!;
    private Model Load(string name) => _content.Load<Model>($"models/garden/{name}");
    private Node Build(string name) => Load(name).Build(name);
}
