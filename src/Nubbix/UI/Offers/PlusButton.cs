using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Offers;

/// <summary>The "+" button beside a shelf, which opens an offer for more items. Hidden until the main tutorial is done.</summary>
public sealed class PlusButton(OfferPlacement placement) : Component
{
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly IInAppMonetizationService _offers = null!;

    public static RectNode Template(OfferPlacement placement) => RoundButton.Template("More", "plus", new PlusButton(placement));

    protected override void OnStart()
    {
        Node.IsActive = _tutorial.IsGameFlowTutorialCompleted();
        Node.Get<Button>()!.Clicked += () => Waits.Forget(_offers.ShowOfferAt(new Placement(placement)));
    }
}
