namespace Nubbix.UI;

/// <summary>
/// Delays automatic popups, such as a level-up, a gift or an offer, until the player is idle. Shows one at a time, and
/// never while a pointer is pressed, the player is playing with the pet, the scene is changing or another modal is open.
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
    /// Waits until the player is idle and calls <paramref name="show"/>. Tries again if that returns false, for example because a scene change closed the popup
    /// before it was seen. A low-priority popup also waits for tutorial lessons to end.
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

    /// <summary>Blocks popups until the same caller calls Release. For activities and screens that must not be interrupted, such as playing with the pet.</summary>
    public void Hold(object caller) => _holders.Add(caller);
    public void Release(object caller) => _holders.Remove(caller);

    /// <summary>Whether a popup of this priority may be shown now. Scene changes need no check of their own, as they lock the UI.</summary>
    public bool IsFreeFor(PromptPriority priority) =>
        !_isShowing && _holders.Count == 0 && !locker.IsActive && input.Pointers.Count == 0 && clock.Time - _lastTouch >= IdleSeconds
        && screens.Current is not BootstrapUIScreen
        && modals.Current is null && alerts.Current is null && adverts.Current is null && loaders.Current is null && attention.IsFreeFor(priority);

    void ITickable.Tick()
    {
        if (input.Pointers.Count > 0)
            _lastTouch = clock.Time;
    }
}
