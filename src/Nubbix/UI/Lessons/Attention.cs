using Nubbix.UI.Vivarok;

namespace Nubbix.UI;

/// <summary>Priority of the things that ask for the player's attention, from lowest to highest.</summary>
public enum PromptPriority
{
    /// <summary>The pet's thought bubble.</summary>
    Thought,

    /// <summary>The bubble that suggests an activity while the pet has no need.</summary>
    Pastime,

    /// <summary>A tutorial hand that points at something new and optional.</summary>
    Hint,

    /// <summary>The pet's invitation to talk to it.</summary>
    Invitation,

    /// <summary>The present at the side of the screen.</summary>
    Present,

    /// <summary>The bubble that shows one of the pet's needs, and automatic popups such as gifts and offers.</summary>
    Wish,

    /// <summary>The tutorial hand that points at the next tab for a new player to open. It has a lower priority than a lesson on the open tab.</summary>
    NextTab,

    /// <summary>A tutorial hand that demonstrates an action.</summary>
    Lesson,

    /// <summary>The signs that the pet is refusing something or listening, and the highlighted gauge of the need that makes it refuse.</summary>
    Refusal,
}

/// <summary>Arbitrates between prompts by priority: lower ones wait for higher ones to finish, and all wait while an offer is open.</summary>
public sealed class Attention(
    [Inject(NavigatorId.RootOffers)] StackNavigator offers, [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootModals)] QueueNavigator modals,
    [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts)
{
    private readonly Dictionary<object, PromptPriority> _callers = [];
    private object? _firstHint;

    public void Call(object caller, PromptPriority priority)
    {
        _callers[caller] = priority;
        if (priority == PromptPriority.Hint)
            _firstHint ??= caller;
    }

    public void Rest(object caller)
    {
        _callers.Remove(caller);
        if (_firstHint == caller)
            _firstHint = null;
    }

    /// <summary>
    /// Whether the caller may show its prompt now. Of the prompts with Hint priority, only the one that asked first is shown, and only while no screen,
    /// modal or alert covers the home screen.
    /// </summary>
    public bool IsTurnOf(object caller, PromptPriority priority) =>
        IsFreeFor(priority) && (priority != PromptPriority.Hint || _firstHint == caller && screens.Front is null or VivarokScreen && modals.Current is null && alerts.Current is null);

    public bool IsFreeFor(PromptPriority priority)
    {
        if (offers.Current is not null)
            return false;
        foreach (var other in _callers.Values)
        {
            if (other > priority)
                return false;
        }
        return true;
    }
}
