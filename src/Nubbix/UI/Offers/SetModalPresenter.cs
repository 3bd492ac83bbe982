using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

public sealed class SetModalPresenter([Inject(NavigatorId.RootOffers)] StackNavigator offers)
{
    public IAwaitableScreen Present(OfferType setType) => offers.Push<SetModal>(SetModal.GetContextDecorator(setType));
}
