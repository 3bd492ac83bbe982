using Nubbix.Game.Contexts;

namespace Nubbix.UI.Vivarok;

/// <summary>The screen for washing the pet in its tub. Shelf, foam and shower belong to the washing scene.</summary>
public sealed class WashingScreen : SubContextScreen
{
    protected override ContextType TargetContext => ContextType.Washing;
    protected override float PetOffset => 2.45f;
    protected override string CabinetPicture => "tweezers";

    public static RectNode Template() => new RectNode("Washing", new WashingScreen(), new CanvasGroup { BlocksPointer = false }).Stretch();
}
