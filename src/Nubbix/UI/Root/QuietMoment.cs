using Nubbix.UI.Rewards;

namespace Nubbix.UI;

/// <summary>
/// Shows what comes by itself, such as a new level, a gift or an offer, when the player is free for it: one thing at a time, and
/// never between his hand and the pet, in a play, on a trip or over another question.
/// </summary>
public sealed class QuietMoment(
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootModals)] QueueNavigator modals, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts,
    [Inject(NavigatorId.RootAdverts)] QueueNavigator adverts, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders,
    UILocker locker, Attention attention, Input input, Clock clock, Waits waits) : ITickable
{
    private const float HandsRest = 0.7f;

    private readonly HashSet<object> _holders = [];
    private double _lastTouch;
    private bool _isTaken;

    /// <summary>
    /// Ends when the player has seen it. What says that he hasn't, because a trip swept it away, is shown again.
    /// A softer voice waits for lessons as well.
    /// </summary>
    public async Task Interrupt(Voice voice, Func<Task<bool>> show)
    {
        var isSeen = false;
        while (!isSeen)
        {
            await waits.Until(() => IsFreeFor(voice));
            _isTaken = true;
            try
            {
                isSeen = await show();
            }
            finally
            {
                _isTaken = false;
            }
        }
    }

    /// <summary>Nothing comes until the same caller lets go: the player is in the middle of something that no screen tells of, such as a play.</summary>
    public void Hold(object caller) => _holders.Add(caller);
    public void LetGo(object caller) => _holders.Remove(caller);

    /// <summary>A trip locks the interface.</summary>
    public bool IsFreeFor(Voice voice) =>
        !_isTaken && _holders.Count == 0 && !locker.IsActive && input.Pointers.Count == 0 && clock.Time - _lastTouch >= HandsRest
        && screens.Current is not (BootstrapUIScreen or PresenterScreen)
        && modals.Current is null && alerts.Current is null && adverts.Current is null && loaders.Current is null && attention.IsFreeFor(voice);

    void ITickable.Tick()
    {
        if (input.Pointers.Count > 0)
            _lastTouch = clock.Time;
    }
}
