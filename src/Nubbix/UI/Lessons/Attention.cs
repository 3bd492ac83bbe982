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

    /// <summary>A hand that shows how something is done.</summary>
    Lesson,

    /// <summary>A need that says why the pet refuses something.</summary>
    Refusal,
}

/// <summary>Lets one voice speak at a time: the softer ones wait until a more urgent one has finished, and all of them while an offer lies over the game.</summary>
public sealed class Attention([Inject(NavigatorId.RootOffers)] StackNavigator offers)
{
    private readonly Dictionary<object, Voice> _callers = [];

    public void Call(object caller, Voice voice) => _callers[caller] = voice;
    public void Rest(object caller) => _callers.Remove(caller);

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
