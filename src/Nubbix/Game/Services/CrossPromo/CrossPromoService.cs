using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.CrossPromo;

/// <summary>Another game by the same people.</summary>
public sealed record CrossPromoData(string Title = "", string PromoUrl = "", string ImageUrl = "");

/// <summary>One among the mini games, at this place of their list.</summary>
public sealed record CrossPromoMiniGamesData(int Index, CrossPromoData CrossPromoData);

/// <summary>The one that comes instead of an advertisement.</summary>
public sealed record CrossPromoPopupData(bool ShowTitleAtTop = false, CrossPromoData? CrossPromoData = null);

public interface ICrossPromoService
{
    void Bootstrap();
    IReadOnlyList<CrossPromoData> GetCrossPromoDataSet();
    IReadOnlyList<CrossPromoMiniGamesData> GetCrossPromoMiniGamesDataSet();
    CrossPromoPopupData GetCrossPromoPopupData();
}

/// <summary>Knows what is promoted. There is nothing yet, and then nothing of it can be seen, and nobody is asked for a picture.</summary>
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
        var promoted = _dataSet.AsEnumerable();
        if (remoteConfig.GetValue("showPromoAtMiniGamesScreen").BoolValue)
            promoted = promoted.Concat(_miniGamesDataSet.Select(data => data.CrossPromoData));
        if (remoteConfig.GetValue("showCrossPromoInter").BoolValue && _popupData.CrossPromoData is { } popup)
            promoted = promoted.Append(popup);
        foreach (var data in promoted)
            waits.Forget(images.GetTexture(data.ImageUrl));
    }
}

public static class CrossPromoServiceInstaller
{
    public static void Install(Container container) => container.Single<CrossPromoService>();
}
