using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok;

public static class VivarokInstaller
{
    public static void Install(Container container, VivarokView view, Light environmentLight)
    {
        container.Value(environmentLight);
        container.Instance(new VivarokViewByInstanceProvider(view));
        container.Single<VivarokInstance>();
    }
}
