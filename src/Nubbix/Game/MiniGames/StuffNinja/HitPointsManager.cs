using Nubbix.Game.MiniGames.StuffNinja.Items;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>The player may let a few things fall, or cut a few that he shouldn't.</summary>
public sealed class HitPointsManager(SignalBus signals, SpawningManager spawning, IMiniGameManager game) : IInitializable
{
    public const int MaxHitPoints = 3;

    private readonly InvokableEvent<int> _onHitPointsChange = new();
    private readonly InvokableEvent<StuffItem> _onLoss = new();

    public int HitPoints { get; private set; } = MaxHitPoints;
    public Event<int> OnHitPointsChange => _onHitPointsChange;

    /// <summary>This fell, or hurt.</summary>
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

    /// <summary>What still falls when a play is lost, or goes on, is nobody's fault.</summary>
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
