using Nubbix.Game.MiniGames.StuffNinja.Items;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Takes a hit point when a harmless item falls unsliced or a dangerous item is sliced.</summary>
public sealed class HitPointsManager(int initialHitPoints, SignalBus signals, SpawningManager spawning, IMiniGameManager game) : IInitializable
{
    /// <summary>Id of an optional number in the container: the hit points at the start of a round, if they aren't MaxHitPoints. -1 counts as absent.</summary>
    public const string InitialHitPointsId = "STUFF_NINJA/INITIAL_HIT_POINTS";

    public const int MaxHitPoints = 3;

    private readonly InvokableEvent<int> _onHitPointsChange = new();
    private readonly InvokableEvent<StuffItem> _onLoss = new();

    public int HitPoints { get; private set; } = Math.Clamp(initialHitPoints, 1, MaxHitPoints);
    public Event<int> OnHitPointsChange => _onHitPointsChange;

    /// <summary>Raised with the item that cost a hit point.</summary>
    public Event<StuffItem> OnLoss => _onLoss;

    public void Initialize()
    {
        signals.Subscribe<DangerItemSlicedSignal>(cut => Lose(cut.Item));
        spawning.OnDeactivate.AddListener(HandleFall);
    }

    public void AddHitPoints(int points)
    {
        var next = Math.Clamp(HitPoints + points, 0, MaxHitPoints);
        if (next == HitPoints)
            return;
        HitPoints = next;
        _onHitPointsChange.Invoke(next);
    }

    /// <summary>Items that fall during a game over or respawn cost no hit points.</summary>
    private void HandleFall(StuffItem item)
    {
        if (item is { IsSliced: false, Type: not StuffItemType.Danger } && !game.IsPaused)
            Lose(item);
    }

    private void Lose(StuffItem item)
    {
        AddHitPoints(-1);
        _onLoss.Invoke(item);
    }
}
