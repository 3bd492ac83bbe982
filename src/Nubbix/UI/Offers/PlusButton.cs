using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Offers;

/// <summary>Beside a shelf: there is more of this. It comes after the first lessons.</summary>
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
