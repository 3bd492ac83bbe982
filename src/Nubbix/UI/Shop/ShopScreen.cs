using System.Numerics;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Shop;

/// <summary>The shop: the pet's stall above a scrolling list of offer cards.</summary>
public sealed class ShopScreen : FadingStackScreen, IHeaderSetupProvider
{
    /// <summary>Binding id of the optional section to scroll to.</summary>
    private const string Destination = "scrollToSection";

    private const float Counter = 632, ScrollTime = 0.8f;

    private readonly ShopPet _pet = new();
    private readonly ShopSection[] _sections = [new MonthlySubscription(), new RandomEgg(), new RemoveAds(), new TempAds(), new RestorePurchases()];

    private readonly RectNode _content = new("Sections", new ColumnLayout { Spacing = 18, Padding = new Vector4(0, 22, 0, 8), HugsContent = true })
        { Anchor = new Vector2(0.5f, 1), Pivot = new Vector2(0.5f, 1) };

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(NavigatorId.RootOffers)] private readonly StackNavigator _offers = null!;
    [Inject(Destination, Optional = true)] private readonly string? _scrollToSection = null;

    public HeaderSetup HeaderSetup { get; } = new(headerEnabled: true, experienceBarEnabled: false, lootBoxPanelEnabled: true,
        rightButtonEnabled: true, propertiesPanelEnabled: false, LootBoxPanelPosition.Center);

    public static Action<Container> GetContextDecorator(string scrollToSection) => scope => scope.Value(scrollToSection, Destination);

    /// <summary>Opens the shop at a section, or scrolls to it if the shop is already open.</summary>
    public static void Open(StackNavigator navigator, string scrollToSection)
    {
        if (navigator.Current is ShopScreen shop)
            shop.GoToShopSection(scrollToSection);
        else
            navigator.Push<ShopScreen>(GetContextDecorator(scrollToSection));
    }

    public static RectNode Template()
    {
        var screen = new ShopScreen();
        foreach (var section in screen._sections)
            screen._content.Add(section.Template());
        screen._content.Add(Caption.Template("shop/practice", new Label { Size = 25, Font = Font.Body, Color = Color.Hex("3F7A63"), Wraps = true }).Sized(640, 84));
        return new RectNode("Shop", screen, new CanvasGroup(),
            new RectNode("Stall", new Image { Picture = "pictures/shop/stall", IsTouchable = true }).Stretch(), screen._pet.Template(), ShopBell.Template().On(620, 568),
            new RectNode("View", new Clip(), new ScrollList { Content = screen._content }, screen._content).Stretch(top: Counter)).Stretch();
    }

    public override void OnDisappear(Action? onComplete)
    {
        // wave goodbye
        _pet.Greet();
        base.OnDisappear(onComplete);
    }

    /// <summary>Scrolls to a section and highlights it with a punch tween.</summary>
    public void GoToShopSection(string? sectionName)
    {
        if (_sections.FirstOrDefault(section => section.Id == sectionName && section.Node.IsActive) is not { } section)
            return;
        ScrollTo(section);
        _tweens.Punch(section.Node, 0.04f, 0.3f);
    }

    /// <summary>Scrolls to a section, or additionalOffset UI units past its top, as far as the list allows.</summary>
    public void ScrollTo(ShopSection section, float additionalOffset = 0)
    {
        var most = Math.Max(0, _content.Size.Y - ((RectNode)_content.Parent!).Size.Y);
        var above = -section.Rect.PlaceInParent.Y - section.Rect.Size.Y / 2;
        _tweens.Kill(_content);
        _tweens.MoveTo(_content, new Vector2(0, Math.Clamp(above + additionalOffset, 0, most)), ScrollTime).Ease(Ease.InOutQuad);
    }

    protected override void OnStart()
    {
        _analytics.TrackEvent("show_screen", "shown", new() { ["initial_section"] = _scrollToSection ?? "" });
        Arrange(_remoteConfig.GetValue("shopSectionsOrder").WithoutDefault.ParseList<string>());
        foreach (var section in _sections)
            BindData(() => section.IsShown, isShown => section.Node.IsActive = isShown);
        // don't render the pet while an offer covers the shop
        BindData(() => _offers.Current is { HasAppeared: true }, isCovered => _pet.Node.IsActive = !isCovered);
        Waits.Forget(ShowDestination);
    }

    /// <summary>Moves each section that is in <paramref name="order"/> to its place there. The others shift only to make room.</summary>
    private void Arrange(List<string> order)
    {
        foreach (var section in _sections.Where(section => order.Contains(section.Id)).OrderBy(section => order.IndexOf(section.Id)))
            section.Node.SiblingIndex = Math.Min(order.IndexOf(section.Id), _sections.Length - 1);
    }

    private async Task ShowDestination()
    {
        // the layout is final after two frames
        await Waits.EndOfFrame();
        await Waits.EndOfFrame();
        GoToShopSection(_scrollToSection);
    }
}
