using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

public sealed class SetModalPresenter([Inject(NavigatorId.RootOffers)] StackNavigator offers) : IOfferPresenter, IAwaitableOfferPresenter
{
    public IAwaitableScreen Present(Placement placement) => Present(OfferType.Soap);

    public IAwaitableScreen Present(OfferType setType) => offers.Push<SetModal>(SetModal.GetContextDecorator(setType));
}
