using System.Numerics;
using Nubbix.Effects.Tiles;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>The bathroom stays around the pet as long as one of these is on top.</summary>
public interface IBathroomScreen;

/// <summary>
/// Takes the living room's place while the player keeps the pet clean. Each scene of that care enters it with its own things;
/// between two of them the room stays.
/// </summary>
public sealed class Bathroom(Node livingRoom) : Component
{
    public const string Model = "models/room/bathroom", Mat = "models/props/bath-mat";

    [Inject] private readonly Content _content = null!;
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _careScreens = null!;

    private Node? _room;
    private int _visitors;

    /// <summary>Until the caller leaves; the pet may stand higher than the floor.</summary>
    public void Enter(float floor)
    {
        _visitors++;
        _room ??= Node.Add(Build());
        _room.Position = new Vector3(0, floor, 0);
        Show(true);
    }

    public void Leave() => _visitors--;

    protected override void OnUpdate()
    {
        if (_visitors == 0 && _room is { IsActive: true } && _careScreens.Current is not IBathroomScreen)
            Show(false);
    }

    private void Show(bool isBathroom) => (_room!.IsActive, livingRoom.IsActive) = (isBathroom, !isBathroom);

    private Node Build()
    {
        var room = _content.Load<Model>(Model).Build("Bathroom", castsShadow: false);
        room.Add(_content.Load<Model>(Mat).Build("Mat", castsShadow: false));
        room.Find("Tiles")!.Get<MeshRenderer>()!.Material = Tiles.Wall(new(2.3f, 1.72f), Color.Hex("FFCBBA"), Color.Hex("FFD6C8"), Color.Hex("FFF6F0"));
        room.Find("Floor")!.Get<MeshRenderer>()!.Material = Tiles.Floor(new(2.2f, 2.2f), Color.Hex("BFE6E4"), Color.Hex("EAF7F3"), Color.White);
        return room;
    }
}
