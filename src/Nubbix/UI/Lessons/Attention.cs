namespace Nubbix.UI;

/// <summary>What calls for the player, from the softest to the most urgent.</summary>
public enum Voice
{
    /// <summary>What crosses the pet's mind.</summary>
    Thought,

    /// <summary>The bubble beside the pet, when it lacks nothing and would like to do something.</summary>
    Pastime,

    /// <summary>A hand that points at something new, which can wait.</summary>
    Hint,

    /// <summary>The pet would like to be talked to.</summary>
    Invitation,

    /// <summary>The balloon, or the present at the side.</summary>
    Present,

    /// <summary>The bubble beside the pet, when it lacks something.</summary>
    Wish,

    /// <summary>The hand that leads a newcomer to the next tab. A lesson on the open tab comes first.</summary>
    NextTab,

    /// <summary>A hand that shows how something is done.</summary>
    Lesson,

    /// <summary>A need that says why the pet refuses something.</summary>
    Refusal,
}

/// <summary>Lets one voice speak at a time: the softer ones wait until a more urgent one has finished, and all of them while an offer lies over the game.</summary>
public sealed class Attention([Inject(NavigatorId.RootOffers)] StackNavigator offers)
{
    private readonly Dictionary<object, Voice> _callers = [];
    private object? _firstHint;

    public void Call(object caller, Voice voice)
    {
        _callers[caller] = voice;
        if (voice == Voice.Hint)
            _firstHint ??= caller;
    }

    public void Rest(object caller)
    {
        _callers.Remove(caller);
        if (_firstHint == caller)
            _firstHint = null;
    }

    /// <summary>Of several hints, only the first one shows.</summary>
    public bool IsTurnOf(object caller, Voice voice) => IsFreeFor(voice) && (voice != Voice.Hint || _firstHint == caller);

    public bool IsFreeFor(Voice voice)
    {
        if (offers.Current is not null)
            return false;
        foreach (var other in _callers.Values)
        {
            if (other > voice)
                return false;
        }
        return true;
    }
}
