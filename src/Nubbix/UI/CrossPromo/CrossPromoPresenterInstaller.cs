/*
 * Registers the presenter, the modal and list screen under the navigators that open them, and the
 * texts their title and menu entry use.
 */
namespace Nubbix.UI.CrossPromo;

public static class CrossPromoPresenterInstaller
{
    public static void Install(Container container)
    {
        container.Single<CrossPromoPresenter>();
        container.AddScreen<CrossPromoModal>(NavigatorId.RootModals, CrossPromoModal.Template);
        container.AddScreen<CrossPromoScreen>(NavigatorId.RootScreens, CrossPromoScreen.Template);
        container.AddTexts(("promotion/title", "Do you know this one?"), ("promotion/more", "More"));
    }
}
