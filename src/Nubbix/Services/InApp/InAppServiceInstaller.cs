namespace Nubbix.Services.InApp;

public static class InAppServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<IapProcessing>(NavigatorId.RootModals, IapProcessing.Template);
        container.AddTexts(("store/later", "On its way"), ("store/pending", "This one is paid later. It comes as soon as it is paid."), ("store/play", "Play on"));
        container.Lazy<PracticeStore>();
        container.Lazy<Renuvo>();
        container.Single<InAppService>();
    }
}
