using Nubbix.Game.Services.CrossPromo;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.CrossPromo;

/// <summary>Inserts promoted games into the mini game grid, if the remote config enables it and the mini game tutorial is done.</summary>
public static class CrossPromoItemPlacer
{
    public static void Place(RectNode grid, Container scope)
    {
        if (!scope.Resolve<IRemoteConfigService>().GetValue("showPromoAtMiniGamesScreen").BoolValue || !scope.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.MiniGameOpening))
            return;
        foreach (var data in scope.Resolve<ICrossPromoService>().GetCrossPromoMiniGamesDataSet())
        {
            var item = CrossPromoItem.Template(data.CrossPromoData);
            grid.Add(item);
            item.SiblingIndex = Math.Clamp(data.Index, 0, grid.Children.Count - 1);
        }
    }
}
