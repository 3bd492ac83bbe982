using System.Numerics;
using Nubbix.Effects.Tiles;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Marks a screen during which the bathroom stays visible.</summary>
public interface IBathroomScreen;

/// <summary>
/// Replaces the living room during hygiene care. Each hygiene scene calls Enter and Leave; the bathroom stays visible while one such scene gives way to the next.
/// </summary>
public sealed class Bathroom(Node livingRoom, RoomFade fade) : Component
{
    public const string Model = "models/room/bathroom", Mat = "models/props/bath-mat";

    [Inject] private readonly Content _content = null!;
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _careScreens = null!;

    private Node? _room;
    private int _sceneCount;
    private bool _isShown;

    /// <summary>Shows the bathroom with its floor at the given world y. It closes when every scene that entered has left and no IBathroomScreen is open.</summary>
    public void Enter(float floor)
    {
        _sceneCount++;
        _room ??= Node.Add(Build());
        _room.Position = new Vector3(0, floor, 0);
        Show(true);
    }

    public void Leave() => _sceneCount--;

    protected override void OnUpdate()
    {
        if (_sceneCount == 0 && _isShown && _careScreens.Current is not IBathroomScreen)
            Show(false);
    }

    private void Show(bool isBathroom)
    {
        if (_isShown == isBathroom)
            return;
        _isShown = isBathroom;
        (isBathroom ? _room! : livingRoom).IsActive = true;
        Waits.Forget(async () =>
        {
            await fade.From(isBathroom ? livingRoom : _room!);
            // the player may already have turned back
            (_room!.IsActive, livingRoom.IsActive) = (_isShown, !_isShown);
        });
    }

    private Node Build()
    {
        var room = _content.Load<Model>(Model).Build("Bathroom", castsShadow: false);
        room.Add(_content.Load<Model>(Mat).Build("Mat", castsShadow: false));
        room.Find("Tiles")!.Get<MeshRenderer>()!.Material = Tiles.Wall(new(2.3f, 1.72f), Color.Hex("FFCBBA"), Color.Hex("FFD6C8"), Color.Hex("FFF6F0"));
        room.Find("Floor")!.Get<MeshRenderer>()!.Material = Tiles.Floor(new(2.2f, 2.2f), Color.Hex("BFE6E4"), Color.Hex("EAF7F3"), Color.White);
        return room;
    }
}
