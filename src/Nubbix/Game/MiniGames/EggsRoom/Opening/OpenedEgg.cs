using System.Numerics;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The large egg that is being opened on the stand: foil around chocolate around a chest.</summary>
public sealed class OpenedEgg(LootBoxConfig config, Content content) : Component
{
    private const float ANIMATION_TIME = 0.5f;
    private const float DELTA_Y = 5;
    private const float Size = 1.1f;

    /// <summary>Number of small ornaments around the top of the egg while it rises.</summary>
    private const int CustomPrefabsCount = 7;
    private const float CustomPrefabHeight = 1, CustomPrefabSpeed = 1.3f, CustomPrefabLyingTime = 3;

    private static readonly Vector3 Place = new(0, 5.5f, 0), Shoulder = new(0, 1.9f, 2.1f);

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly EggRoomAudioConfig _sounds = null!;
    [Inject] private readonly EggRoomStage _stage = null!;

    private readonly List<Node> _customPrefabs = [];

    public LootBoxType LootBoxType => config.Type;

    /// <summary>The foil's front half and back half.</summary>
    public IReadOnlyList<FoilSide> Foil { get; private set; } = [];

    /// <summary>The groups of chocolate pieces, in the order in which they are broken.</summary>
    public IReadOnlyList<ChocolateSegmentsGroup> Chocolate { get; private set; } = [];

    public Chest Chest { get; } = new(content);

    /// <summary>The egg's centre on the screen, in UI units.</summary>
    public Vector2 OnScreen => _stage.Camera.Camera.ToScreen(Chest.Node.WorldPosition);

    public static Node Create(LootBoxConfig config, Content content) => new("Opened egg", new OpenedEgg(config, content)) { Position = Place, Scale = new Vector3(Size) };

    /// <summary>Raises the egg from the stand. The ornaments that show its type fall off when it stops.</summary>
    public async Task StartUpAnimation()
    {
        Node.Position = Place - new Vector3(0, DELTA_Y, 0);
        _sounds.Rise.Play();
        await Waits.Await(_tweens.MoveTo(Node, Place, ANIMATION_TIME).Ease(Ease.OutBack).Ended);
        foreach (var thing in _customPrefabs)
            Debris.BreakOff(thing, _tweens, CustomPrefabSpeed, CustomPrefabLyingTime);
    }

    /// <summary>Turns the egg to a yaw in degrees.</summary>
    public Task Face(float yaw, float seconds)
    {
        _tweens.Kill(Node);
        return _tweens.TurnTo(Node, new Vector3(0, yaw, 0), seconds).Ease(Ease.InOutSine).Ended;
    }

    protected override void OnWake()
    {
        var (foil, print) = (content.Load<Model>("models/eggs/foil"), FoilMaterial.Large(content, config));
        Foil = [new FoilSide(foil, print, 0), new FoilSide(foil, print, 180)];
        foreach (var side in Foil)
            Node.Add(side.Node);
        var chocolate = Node.Add(content.Load<Model>("models/eggs/chocolate").Build("Chocolate"));
        Chocolate =
        [
            .. chocolate.Children.ToArray().GroupBy(piece => piece.Name.Split('-')[0]).OrderBy(group => group.Key)
                .Select((group, i) => new ChocolateSegmentsGroup(group, 90 * i)),
        ];
        // inactive until the hammer starts to break the chocolate around it
        Node.Add(new Node("Chest", Chest) { IsActive = false });
        SetPrefabs(content.Load<Model>(config.CustomPrefab));
    }

    private void SetPrefabs(Model prefab)
    {
        var heights = prefab.Parts[0].Mesh!.Positions.Select(place => place.Y).ToArray();
        var size = CustomPrefabHeight / (heights.Max() - heights.Min());
        for (var i = 0; i < CustomPrefabsCount; i++)
        {
            var thing = prefab.Build("Custom prefab");
            (thing.Angles, thing.Scale) = (new Vector3(0, 360f / CustomPrefabsCount * i, 0), new Vector3(size));
            thing.Position = Vector3.Transform(Shoulder, thing.Rotation);
            _customPrefabs.Add(Node.Add(thing));
        }
    }
}
