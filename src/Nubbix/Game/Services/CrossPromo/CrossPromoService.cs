using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.CrossPromo;

/// <summary>A promoted game from the same publisher.</summary>
public sealed record CrossPromoData(string Title = "", string PromoUrl = "", string ImageUrl = "");

/// <summary>A promotion shown at position Index in the list of mini games.</summary>
public sealed record CrossPromoMiniGamesData(CrossPromoData CrossPromoData, int Index);

/// <summary>The promotion popup shown instead of an interstitial ad.</summary>
public sealed record CrossPromoPopupData(bool ShowTitleAtTop = false, CrossPromoData? CrossPromoData = null);

public interface ICrossPromoService
{
    void Bootstrap();
    IReadOnlyList<CrossPromoData> GetCrossPromoDataSet();
    IReadOnlyList<CrossPromoMiniGamesData> GetCrossPromoMiniGamesDataSet();
    CrossPromoPopupData GetCrossPromoPopupData();
}

/// <summary>Reads the promotions from the remote config. By default there are none, so nothing is shown or downloaded.</summary>
public sealed class CrossPromoService(IRemoteConfigService remoteConfig, RemoteImageLoader images, Waits waits) : ICrossPromoService
{
    private List<CrossPromoData> _dataSet = [];
    private List<CrossPromoMiniGamesData> _miniGamesDataSet = [];
    private CrossPromoPopupData _popupData = new();

    public void Bootstrap()
    {
        _dataSet = remoteConfig.GetValue("crossPromoDataSet").ParseList<CrossPromoData>();
        _miniGamesDataSet = remoteConfig.GetValue("crossPromoMiniGameDataSet").ParseList<CrossPromoMiniGamesData>();
        _popupData = remoteConfig.GetValue("crossPromoPopupData").Parse<CrossPromoPopupData>() ?? new();
        if (remoteConfig.GetValue("preloadPromoImages").BoolValue)
            PreloadPictures();
    }

    public IReadOnlyList<CrossPromoData> GetCrossPromoDataSet() => _dataSet;
    public IReadOnlyList<CrossPromoMiniGamesData> GetCrossPromoMiniGamesDataSet() => _miniGamesDataSet;
    public CrossPromoPopupData GetCrossPromoPopupData() => _popupData;

    private void PreloadPictures()
    {
        var promoted = new List<CrossPromoData>();
        if (remoteConfig.GetValue("showPromoAtMiniGamesScreen").BoolValue)
            promoted.AddRange(_miniGamesDataSet.Select(data => data.CrossPromoData));
        if (remoteConfig.GetValue("showCrossPromoInter").BoolValue && _popupData.CrossPromoData is { } popup)
            promoted.Add(popup);
        foreach (var data in promoted.Concat(_dataSet))
            waits.Forget(images.GetTexture(data.ImageUrl));
    }
}

public static class CrossPromoServiceInstaller
{
    public static void Install(Container container) => container.Single<CrossPromoService>();
}
