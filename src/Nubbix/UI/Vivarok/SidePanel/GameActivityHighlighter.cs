using Nubbix.Game.Activities;

namespace Nubbix.UI.Vivarok;

public interface IGameActivityHighlighter
{
    bool IsActive { get; }

    /// <summary>Raised with the new state when it changes.</summary>
    Event<bool> OnStatusChange { get; }
}

/// <summary>
/// Shows highlight graphics while every activity checker in positiveCheckers reports "available" and none in NegativeCheckers does. Checkers are identified by
/// their type.
/// </summary>
public sealed class GameActivityHighlighter(Type[] positiveCheckers, params IReadOnlyList<Graphic> activeObjects) : Component, IGameActivityHighlighter
{
    private readonly InvokableEvent<bool> _onStatusChange = new();

    [Inject] private readonly TargetGameActivityMonitor _monitor = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public Type[] NegativeCheckers { get; init; } = [];
    public bool IsActive { get; private set; }
    public Event<bool> OnStatusChange => _onStatusChange;

    /// <summary>Applies the checkers' latest results. With silent, OnStatusChange isn't raised.</summary>
    public void TryToShow(bool silent = false)
    {
        var isActive = Array.TrueForAll(positiveCheckers, _monitor.IsAvailable) && !Array.Exists(NegativeCheckers, _monitor.IsAvailable);
        if (isActive == IsActive)
            return;
        IsActive = isActive;
        if (!silent)
            _onStatusChange.Invoke(isActive);
        ShowObjects();
    }

    protected override void OnWake()
    {
        foreach (var checker in positiveCheckers.Concat(NegativeCheckers))
            _monitor.Watch(checker);
        ShowObjects();
        _signals.Subscribe<GameActivitiesStatusesChanged>(() => TryToShow(), Lifetime);
    }

    protected override void OnEnable() => TryToShow();

    private void ShowObjects()
    {
        foreach (var graphic in activeObjects)
            graphic.Enabled = IsActive;
    }
}
