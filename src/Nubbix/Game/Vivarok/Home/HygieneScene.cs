namespace Nubbix.Game.Vivarok.Home;

/// <summary>The bathroom without props, shown behind the hygiene cabinet screen.</summary>
public sealed class HygieneScene : BathroomScene
{
    public const string Name = "Hygiene";
}
