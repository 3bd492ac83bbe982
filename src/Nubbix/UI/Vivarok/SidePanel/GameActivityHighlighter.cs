using Nubbix.Game.Activities;

namespace Nubbix.UI.Vivarok;

/// <summary>Lights something up while an activity is worth the player's while.</summary>
public sealed class GameActivityHighlighter(GameActivityType activity, params IReadOnlyList<Graphic> activeObjects) : DataBindingView
{
    [Inject] private readonly TargetGameActivityMonitor _monitor = null!;

    public bool IsActive => _monitor.IsAvailable(activity);

    protected override void OnWake() => BindData(() => IsActive, Light);

    private void Light(bool isActive)
    {
        foreach (var graphic in activeObjects)
            graphic.Enabled = isActive;
    }
}
