using System.Numerics;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Offers;
using Nubbix.UI.Tabs;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The shelf with the player's soaps. It slides away during soaping and showering. When showering ends, it returns and resets the scene for the next wash.</summary>
public sealed class WashingUI : DataBindingView
{
    private const int PageSize = 3, FreeBars = 3;
    private const float MoveTime = 0.5f, GlanceTime = 2;

    private static readonly Vector2 Below = new(0, -200);

    [Inject] private readonly IWashingService _washing = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly Places _places = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly IInAppMonetizationService _offers = null!;
    [Inject] private readonly SoapingManager _soapingManager = null!;
    [Inject] private readonly SoapingInputProcessor _soaping = null!;
    [Inject] private readonly ShoweringInputProcessor _showering = null!;
    [Inject] private readonly BubblesPopInputProcessor _popping = null!;
    [Inject] private readonly ShowerView _showerView = null!;
    [Inject] private readonly UserTargetManager _userTargetManager = null!;
    [Inject] private readonly CleanReaction _cleanReaction = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Random _random = null!;

    private readonly Dictionary<SoapType, ShelfCell> _soapTypeToShelfCell = [];
    private UITargetProvider _targetProvider = null!;
    private bool _isShowering;
    private bool _isRefilling;

    public required Shelf Shelf { get; init; }

    /// <summary>The soaps that may stand on the shelf, in the order in which it is first filled.</summary>
    private IEnumerable<SoapType> Shop => _remoteConfig.GetValue("soapsShop").ParseList<SoapShopItem>().Select(item => item.Type).Distinct();

    /// <summary>The shelf's position when shown; higher if there is a bar at the bottom of the screen.</summary>
    private Vector2 Place => new(0, _places.HaveTabs || _remoteConfig.GetValue("useBottomTabbar").BoolValue ? 252 : 184);

    /// <summary>True while the shelf is fully shown.</summary>
    public bool IsFullyShown => Rect.AnchoredPosition == Place;

    public static RectNode Template()
    {
        var row = new RectNode("Row");
        var (prev, next) = (Arrow("left", -1), Arrow("right", 1));
        var shelf = new Shelf { Row = row, PrevButton = prev.Get<Button>()!, NextButton = next.Get<Button>()! };
        var board = WoodenBoard.Template("Soaps", new Vector2(700, 190), shelf, new WashingUI { Shelf = shelf },
            new RectNode("Window", row) { SizeDelta = new Vector2(600, 160), AnchoredPosition = new Vector2(0, 8) }, prev, next);
        board.Add(PlusButton.Template(OfferPlacement.SoapManual).In(-300, 138));
        board.AnchoredPosition = Below;
        return board;
    }

    protected override void OnStart()
    {
        SoapType[] soaps = [.. Missing(Shop)];
        foreach (var (cell, type) in Shelf.Init(PageSize, soaps.Length).Zip(soaps))
            Fill(cell, type);
        BindData(_washing.GetSoapRecordsCount, _ => RecalcShelf());
        _soaping.OnSoapDragStart.AddListener(_ => Move(Below), Lifetime);
        _soaping.OnSoapDragEnd.AddListener(OnSoapDragEnd, Lifetime);
        _showering.OnShoweringStart.AddListener(OnShoweringStart, Lifetime);
        _popping.OnBubblePop.AddListener(OnShoweringStart, Lifetime);
        _showering.OnShoweringFinished.AddListener(OnShoweringFinished, Lifetime);
        _targetProvider = Container.Create<UITargetProvider>();
        _userTargetManager.AddProvider(_targetProvider);
        Waits.Forget(GlanceAtSoaps);
        Move(Place);
        RefillSoapIfEmpty();
    }

    protected override void OnDestroy() => _userTargetManager.RemoveProvider(_targetProvider);

    /// <summary>Removes used-up soaps from the shelf, and adds new ones at its end in the order in which the player got them.</summary>
    private void RecalcShelf()
    {
        foreach (var (type, cell) in _soapTypeToShelfCell.Where(pair => _washing.GetSoapRecordByType(pair.Key).Count < 1).ToArray())
        {
            _soapTypeToShelfCell.Remove(type);
            // the soap disappears at once, its cell fades
            cell.Node.GetInChildren<SoapItem>(withInactive: true).Single().Node.Destroy();
            Waits.Forget(Shelf.RemoveCell(cell));
        }
        foreach (var type in Missing(_washing.SoapRecords.Select(soap => soap.Type).Intersect(Shop)))
            Fill(Shelf.CreateCell(), type);
    }

    /// <summary>Returns those of the soaps that the player has but that aren't on the shelf.</summary>
    private IEnumerable<SoapType> Missing(IEnumerable<SoapType> soaps) =>
        soaps.Where(type => !_soapTypeToShelfCell.ContainsKey(type) && _washing.GetSoapRecordByType(type).Count > 0);

    private void Fill(ShelfCell cell, SoapType type)
    {
        _soapTypeToShelfCell[type] = cell;
        cell.Node.Add(SoapItem.Template(_washing.GetSoapConfigByType(type)!));
    }

    private void OnSoapDragEnd(SoapType type)
    {
        if (!_isShowering)
            Move(Place);
        RefillSoapIfEmpty();
    }

    private void OnShoweringStart()
    {
        _isShowering = true;
        _soaping.StartShowering();
        Move(Below);
    }

    /// <summary>Completes the wash only once, although this is called several times when the last bubbles pop together.</summary>
    private void OnShoweringFinished()
    {
        if (!_isShowering)
            return;
        _isShowering = false;
        _analyticsService.TrackEvent("hygiene", "washing_completed");
        _cleanReaction.Show();
        _showerView.Hide();
        _soapingManager.ResetSoaping();
        _soaping.FinishShowering();
        Move(Place);
        _signalBus.Fire<ShoweringFinishedSignal>();
        RefillSoapIfEmpty();
    }

    private void Move(Vector2 to)
    {
        _tweens.Kill(Rect);
        _tweens.MoveTo(Rect, to, MoveTime).Ease(Ease.OutCubic);
    }

    /// <summary>Offers or gives soap when the player has run out, unless the pet already has enough foam for the shower.</summary>
    private void RefillSoapIfEmpty()
    {
        if (!_isRefilling && _washing.GetSoapRecordsCount() == 0 && !_soapingManager.IsFinished)
            Waits.Forget(OfferOrGiveSoap);
    }

    private async Task OfferOrGiveSoap()
    {
        _isRefilling = true;
        try
        {
            await _offers.ShowOfferAt(new Placement(OfferPlacement.SoapIsOver));
            if (_washing.GetSoapRecordsCount() == 0)
                await _gifts.Give(Enumerable.Range(0, FreeBars).Select(kind => new SoapLevelReward { SoapType = (SoapType)kind }));
        }
        finally
        {
            _isRefilling = false;
        }
    }

    /// <summary>Makes the pet look at a random soap on the shelf every few seconds.</summary>
    private async Task GlanceAtSoaps()
    {
        while (true)
        {
            var cells = _soapTypeToShelfCell.Values.Where(cell => cell.IsVisible).ToArray();
            _targetProvider.SetTargetUIElement(cells.Length == 0 || _isShowering ? null : cells[_random.Next(cells.Length)].Rect);
            await (cells.Length == 0 ? Waits.NextFrame() : Waits.Delay(GlanceTime));
        }
    }

    private static RectNode Arrow(string icon, int side)
    {
        var arrow = RoundButton.Template(icon, icon, new CanvasGroup());
        arrow.AnchoredPosition = new Vector2(326 * side, 8);
        return arrow;
    }
}
