namespace Nubbix.Game.Vivarok.View;

public static class AnimatorTriggers
{
    public const string Start = "Start";
    public const string Reset = "Reset";
    public const string EatingStart = "EatingStart";
    public const string EatingStop = "EatingStop";
    public const string FoodReactionEnd = "FoodReaction_End";
    public const string Sleep = "Sleep";
    public const string WakeUp = "WakeUp";
    public const string Yawning = "Yawning";
    public const string Blinking = "Blinking";
    public const string Agrees = "Agrees";
    public const string Refuses = "Refuses";
    public const string MicroFeedback = "MicroFeedback";
    public const string ListeningStart = "ListeningStart";
    public const string ListeningStop = "ListeningStop";
}

public static class AnimatorBools
{
    public const string IsSleeping = "IsSleeping";
}

public static class AnimatorFloats
{
    public const string RandomSeed = "RandomSeed";

    /// <summary>How much the soft body is deformed, from 0 to 1.</summary>
    public const string Strain = "Strain";

    /// <summary>How much soap or water tickles, from 0 to 1.</summary>
    public const string Tickle = "Tickle";
}
