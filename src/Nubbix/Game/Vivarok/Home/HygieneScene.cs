namespace Nubbix.Game.Vivarok.Home;

/// <summary>The bathroom by itself, while the player stands before the cabinet.</summary>
public sealed class HygieneScene : BathroomScene
{
    public const string Name = "Hygiene";
}
