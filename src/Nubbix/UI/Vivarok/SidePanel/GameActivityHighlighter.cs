using Nubbix.Game.Activities;

namespace Nubbix.UI.Vivarok;

/// <summary>Lights something up while everything that must hold does, and nothing of what mustn't. Both are named by the classes of their checkers.</summary>
public sealed class GameActivityHighlighter(Type[] positiveCheckers, params IReadOnlyList<Graphic> activeObjects) : DataBindingView
{
    [Inject] private readonly TargetGameActivityMonitor _monitor = null!;

    public Type[] NegativeCheckers { get; init; } = [];

    public bool IsActive
    {
        get
        {
            foreach (var checker in positiveCheckers)
            {
                if (!_monitor.IsAvailable(checker))
                    return false;
            }
            foreach (var checker in NegativeCheckers)
            {
                if (_monitor.IsAvailable(checker))
                    return false;
            }
            return true;
        }
    }

    protected override void OnWake()
    {
        foreach (var checker in positiveCheckers.Concat(NegativeCheckers))
            _monitor.Watch(checker);
        BindData(() => IsActive, Light);
    }

    private void Light(bool isActive)
    {
        foreach (var graphic in activeObjects)
            graphic.Enabled = isActive;
    }
}
