using Nubbix.Game.Activities;

namespace Nubbix.UI.Vivarok;

/// <summary>Lights something up while everything that must hold does, and nothing of what mustn't. Both are named by the classes of their checkers.</summary>
public sealed class GameActivityHighlighter(IReadOnlyList<Type> positiveCheckers, params IReadOnlyList<Graphic> activeObjects) : Component
{
    private const float Interval = 0.5f;

    private IGameActivityAvailabilityChecker[] _positive = [];
    private IGameActivityAvailabilityChecker[] _negative = [];
    private double _nextLook;

    [Inject] private readonly TargetGameActivityMonitor _monitor = null!;

    public IReadOnlyList<Type> NegativeCheckers { get; init; } = [];
    public bool IsActive { get; private set; }

    protected override void OnWake()
    {
        _positive = Create(positiveCheckers);
        _negative = Create(NegativeCheckers);
        Light(false);
    }

    protected override void OnEnable() => _nextLook = 0;

    protected override void OnUpdate()
    {
        if (Clock.Time < _nextLook)
            return;
        _nextLook = Clock.Time + Interval;
        var isActive = Array.TrueForAll(_positive, _monitor.IsAvailable) && !Array.Exists(_negative, _monitor.IsAvailable);
        if (isActive != IsActive)
            Light(isActive);
    }

    private IGameActivityAvailabilityChecker[] Create(IReadOnlyList<Type> checkers) => [.. checkers.Select(checker => (IGameActivityAvailabilityChecker)Container.Create(checker))];

    private void Light(bool isActive)
    {
        IsActive = isActive;
        foreach (var graphic in activeObjects)
            graphic.Enabled = isActive;
    }
}
