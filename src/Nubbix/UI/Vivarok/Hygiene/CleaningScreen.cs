using Nubbix.Game.Contexts;

namespace Nubbix.UI.Vivarok;

/// <summary>The screen for picking dirt off the pet. The tweezers belong to the cleaning scene.</summary>
public sealed class CleaningScreen : SubContextScreen
{
    protected override ContextType TargetContext => ContextType.Cleaning;
    protected override float PetOffset => 0.7f;
    protected override string CabinetPicture => "shower";

    public static RectNode Template() => new RectNode("Cleaning", new CleaningScreen(), new CanvasGroup { BlocksPointer = false }).Stretch();
}
