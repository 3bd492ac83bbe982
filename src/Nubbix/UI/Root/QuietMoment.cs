using Nubbix.UI.Rewards;

namespace Nubbix.UI;

/// <summary>
/// Delays automatic popups, such as a level-up, a gift or an offer, until the player is idle. Shows one at a time, and
/// never during a touch, a play with the pet, a scene change or another modal.
/// </summary>
public sealed class QuietMoment(
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootModals)] QueueNavigator modals, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts,
    [Inject(NavigatorId.RootAdverts)] QueueNavigator adverts, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders,
    UILocker locker, Attention attention, Input input, Clock clock, Waits waits) : ITickable
{
    private const float IdleSeconds = 0.7f;

    private readonly HashSet<object> _holders = [];
    private double _lastTouch;
    private bool _isShowing;

    /// <summary>
    /// Waits for an idle moment and calls show. Repeats while show returns false, as when a scene change closed the popup unseen. A low-priority popup also waits
    /// for lessons.
    /// </summary>
    public async Task Interrupt(PromptPriority priority, Func<Task<bool>> show)
    {
        var isSeen = false;
        while (!isSeen)
        {
            await waits.Until(() => IsFreeFor(priority));
            _isShowing = true;
            try
            {
                isSeen = await show();
            }
            finally
            {
                _isShowing = false;
            }
        }
    }

    /// <summary>Blocks popups until the same caller calls Release. For activities without a screen of their own, such as a play with the pet.</summary>
    public void Hold(object caller) => _holders.Add(caller);
    public void Release(object caller) => _holders.Remove(caller);

    /// <summary>Whether a popup of this priority may be shown now. The UI lock covers scene changes.</summary>
    public bool IsFreeFor(PromptPriority priority) =>
        !_isShowing && _holders.Count == 0 && !locker.IsActive && input.Pointers.Count == 0 && clock.Time - _lastTouch >= IdleSeconds
        && screens.Current is not (BootstrapUIScreen or PresenterScreen)
        && modals.Current is null && alerts.Current is null && adverts.Current is null && loaders.Current is null && attention.IsFreeFor(priority);

    void ITickable.Tick()
    {
        if (input.Pointers.Count > 0)
            _lastTouch = clock.Time;
    }
}
