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

/// <summary>The shelf with the player's soaps. It makes room for every stroke and for the shower, and ends the wash.</summary>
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
    [Inject] private readonly Gladness _gladness = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Random _random = null!;

    private readonly Dictionary<SoapType, ShelfCell> _soapTypeToShelfCell = [];
    private UITargetProvider _targetProvider = null!;
    private bool _isShowering;
    private bool _isHelped;

    public required Shelf Shelf { get; init; }

    /// <summary>Higher when the needs or the tabs lie along the lower edge.</summary>
    private Vector2 Place => new(0, _places.HaveTabs || _remoteConfig.GetValue("useBottomTabbar").BoolValue ? 252 : 184);

    /// <summary>It stands in its place, and nothing is being done with the soaps.</summary>
    public bool IsAtHand => Rect.AnchoredPosition == Place;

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
        Shelf.Init(PageSize, 0);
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
        GiveSoapToWhoHasNone();
    }

    protected override void OnDestroy() => _userTargetManager.RemoveProvider(_targetProvider);

    /// <summary>Each kind that "soapsShop" lists has a cell while the player has some of it. New cells come in the list's order.</summary>
    private void RecalcShelf()
    {
        foreach (var (type, cell) in _soapTypeToShelfCell.Where(pair => _washing.GetSoapRecordByType(pair.Key).Count < 1).ToArray())
        {
            _soapTypeToShelfCell.Remove(type);
            Waits.Forget(Shelf.RemoveCell(cell));
        }
        foreach (var (type, _) in _remoteConfig.GetValue("soapsShop").ParseList<SoapShopItem>())
        {
            if (_soapTypeToShelfCell.ContainsKey(type) || _washing.GetSoapRecordByType(type).Count < 1)
                continue;
            var cell = _soapTypeToShelfCell[type] = Shelf.CreateCell();
            cell.Node.Add(SoapItem.Template(_washing.GetSoapConfigByType(type)!));
        }
    }

    private void OnSoapDragEnd(SoapType type)
    {
        if (!_isShowering)
            Move(Place);
        GiveSoapToWhoHasNone();
    }

    private void OnShoweringStart()
    {
        _isShowering = true;
        _soaping.StartShowering();
        Move(Below);
    }

    /// <summary>Bubbles that go together end the wash once.</summary>
    private void OnShoweringFinished()
    {
        if (!_isShowering)
            return;
        _isShowering = false;
        _analyticsService.TrackEvent("hygiene", "washing_completed");
        _gladness.Show();
        _showerView.Hide();
        _soapingManager.ResetSoaping();
        _soaping.FinishShowering();
        Move(Place);
        _signalBus.Fire<ShoweringFinishedSignal>();
        GiveSoapToWhoHasNone();
    }

    private void Move(Vector2 to)
    {
        _tweens.Kill(Rect);
        _tweens.MoveTo(Rect, to, MoveTime).Ease(Ease.OutCubic);
    }

    /// <summary>Whoever has enough foam for this wash gets it afterwards.</summary>
    private void GiveSoapToWhoHasNone()
    {
        if (!_isHelped && _washing.GetSoapRecordsCount() == 0 && !_soapingManager.IsFinished)
            Waits.Forget(HelpOut);
    }

    private async Task HelpOut()
    {
        _isHelped = true;
        try
        {
            await _offers.ShowOfferAt(new Placement(OfferPlacement.SoapIsOver));
            if (_washing.GetSoapRecordsCount() == 0)
                await _gifts.Give(Enumerable.Range(0, FreeBars).Select(kind => new SoapLevelReward { SoapType = (SoapType)kind }));
        }
        finally
        {
            _isHelped = false;
        }
    }

    /// <summary>The pet eyes one soap after another while they lie there.</summary>
    private async Task GlanceAtSoaps()
    {
        while (true)
        {
            var cells = _soapTypeToShelfCell.Values.Where(cell => cell.IsVisible).ToArray();
            _targetProvider.SetTargetUIElement(cells.Length == 0 || _isShowering ? null : cells[_random.Next(cells.Length)].Rect);
            await Waits.Delay(GlanceTime);
        }
    }

    private static RectNode Arrow(string icon, int side)
    {
        var arrow = RoundButton.Template(icon, icon, new CanvasGroup());
        arrow.AnchoredPosition = new Vector2(326 * side, 8);
        return arrow;
    }
}
