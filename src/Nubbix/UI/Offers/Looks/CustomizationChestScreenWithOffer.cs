using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Offers;

namespace Nubbix.UI.Offers;

public readonly record struct ChestOfferPurchaseStarted;
public readonly record struct ChestOfferPurchaseCompleted(bool IsSuccess);

/// <summary>Sells the missing items of an outfit as a bundle, cheaper the more of it the player owns. Arrows switch to other incomplete outfits.</summary>
public sealed class CustomizationChestScreenWithOffer(CustomizationChestScreenWithOffer.Parameters parameters) : LookOfferScreen
{
    private Timer? _timer;

    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly Random _random = null!;

    public sealed record Parameters(ChestConfig Chest, string OpenedFrom, bool TimerEnabled, bool ShowNavigationArrowButtons, Action? OnClose);

    private List<ChestConfig> Incomplete => [.. Customization.ChestsSetConfig.Chests.Where(chest => !Customization.IsChestOwned(chest))];

    public static Action<Container> GetContextDecorator(ChestConfig chestConfig, string openedFrom, bool timerEnabled, bool showNavigationArrowButtons, Action? onClose = null) =>
        scope => scope.Value(new Parameters(chestConfig, openedFrom, timerEnabled, showNavigationArrowButtons, onClose));

    public static RectNode Template(Container scope)
    {
        var screen = new CustomizationChestScreenWithOffer(scope.Resolve<Parameters>());
        return screen.BuildRoom(screen.Arrow("left", -1).On(56, 400), screen.Arrow("right", 1).On(664, 400));
    }

    public override void OnDisappear(Action? onComplete)
    {
        // resets the preview before OnClose
        base.OnDisappear(onComplete);
        parameters.OnClose?.Invoke();
        Analytics.TrackEvent("customization_set_offer", "close");
    }

    protected override void OnStart()
    {
        base.OnStart();
        ShowLoaderBetween<ChestOfferPurchaseStarted, ChestOfferPurchaseCompleted>();
        Node.Find("left")!.IsActive = Node.Find("right")!.IsActive = parameters.ShowNavigationArrowButtons && Incomplete.Count > 1;
        Show(parameters.Chest, parameters.OpenedFrom);
    }

    /// <summary>The countdown pauses during a purchase, because the screen closes when the time is up.</summary>
    protected override void OnUpdate()
    {
        if (!IsBuying)
            _timer?.Tick();
    }

    protected override Task<bool> Buy() =>
        TryBuy(new ChestOfferPurchaseStarted(), isSuccess => new ChestOfferPurchaseCompleted(isSuccess), Offer.Id, "chest_offer_screen", ChosenLook);

    protected override void OnBought() => Analytics.TrackEvent("customization_set_offer", "purchased", new() { ["set_id"] = Chest.Id });

    private void Show(ChestConfig chest, string openedFrom)
    {
        var ids = RemoteConfig.GetValue("chestOffersIds").WithoutDefault.ParseList<string>();
        var owned = (double)chest.Items.Count(Customization.IsItemOwned) / Math.Max(1, chest.Items.Count);
        // ids is a list of price tiers: the more of the outfit is missing, the later the tier. The last one is never sold and only supplies the crossed-out full price
        var grade = Math.Max(0, (int)((1 - owned) * (ids.Count - 2)));
        var offer = _offers.GetOfferById(ids.ElementAtOrDefault(grade) ?? "");
        var fullPrice = RemoteConfig.GetValue("chestOfferShowSalePrice").BoolValue && ids.Count > 1 ? InApp.GetSafeProductPriceString(_offers.GetOfferById(ids[^1]).ProductId) : null;
        _timer = StartTimer();
        Show(chest, offer, 360, fullPrice, _timer);
        Analytics.TrackEvent("customization_set_offer", "show", new() { ["set_id"] = chest.Id, ["opened_from"] = openedFrom });
    }

    /// <summary>Starts the countdown after which the screen closes. Null if it stays open.</summary>
    private Timer? StartTimer()
    {
        if (!parameters.TimerEnabled || !RemoteConfig.GetValue("chestOfferTimerEnabled").BoolValue)
            return null;
        var (least, most) = ((int)RemoteConfig.GetValue("chestOfferTimerSecondsMin").LongValue, (int)RemoteConfig.GetValue("chestOfferTimerSecondsMax").LongValue);
        var timer = new Timer(Clock, _random.Next(least, Math.Max(least + 1, most)));
        timer.OnTimeIsUp.AddListener(() => Leave(isTaken: false), Lifetime);
        timer.Start();
        return timer;
    }

    private RectNode Arrow(string icon, int step)
    {
        var arrow = RoundButton.Template(icon, icon);
        arrow.Get<Button>()!.Clicked += () => ShowNeighbour(step);
        return arrow;
    }

    private void ShowNeighbour(int step)
    {
        var chests = Incomplete;
        if (CanChange && chests.Count > 1)
            Show(Chest.Neighbour(chests, step), "chest_screen");
    }
}
