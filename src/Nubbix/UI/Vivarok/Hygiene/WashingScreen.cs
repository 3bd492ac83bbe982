using Nubbix.Game.Contexts;

namespace Nubbix.UI.Vivarok;

/// <summary>The pet in its tub. Shelf, foam and shower come with the scene.</summary>
public sealed class WashingScreen : SubContextScreen
{
    protected override ContextType TargetContext => ContextType.Washing;
    protected override float PetOffset => 2.45f;
    protected override string CabinetPicture => "tweezers";

    public static RectNode Template() => new RectNode("Washing", new WashingScreen(), new CanvasGroup { BlocksPointer = false }).Stretch();
}
