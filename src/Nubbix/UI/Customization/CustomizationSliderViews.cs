using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Customization;

/// <summary>Base for the button on an item's card; there is one subclass for each item state. A tap on the card outside the button only tries the item on.</summary>
public abstract class CustomizationSliderBaseView(BaseCustomizationItemConfig? item, CustomizationType slot) : Component
{
    [Inject] private readonly ICustomizationPreviewService _preview = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;

    [Inject] protected ICustomizationService Customization { get; private init; } = null!;

    /// <summary>Raised when the cards need a refresh. The argument is the banner to show.</summary>
    public event Action<CustomizationBanner>? OnViewRefreshRequired;

    public BaseCustomizationItemConfig? Item => item;
    protected CustomizationType Slot => slot;
    protected abstract string TextKey { get; }
    protected abstract Color Color { get; }
    protected virtual bool CostsVideo => false;

    /// <summary>Whether the button puts the item on, instead of only trying it on.</summary>
    protected virtual bool CanSelect => CostsVideo;

    public Button SelectButton => Node.Get<Button>()!;

    public RectNode Template()
    {
        var node = TextButton.Template(GetType().Name, TextKey, Color, this);
        (node.Anchor, node.AnchoredPosition, node.SizeDelta, node.IsActive) = (new Vector2(0.5f, 0), new Vector2(0, 42), new Vector2(166, 58), false);
        if (CostsVideo)
            node.Add(VideoMark.Template());
        return node;
    }

    /// <summary>Handles a tap on the card. With selectImmediately it first presses the button, if that puts the item on.</summary>
    public void Execute(bool selectImmediately)
    {
        if (selectImmediately && CanSelect)
            Press();
        Execute();
    }

    public virtual void Execute() => TryOn(CustomizationBanner.None);

    protected virtual void Press() => Execute();

    protected void TryOn(CustomizationBanner banner)
    {
        if (item is null)
            _preview.SetDefaultByType(slot, Customization.DefualtProfile);
        else
            _preview.PreviewItem(item);
        Refresh(banner);
    }

    protected void Refresh(CustomizationBanner banner = CustomizationBanner.None) => OnViewRefreshRequired?.Invoke(banner);

    protected void Track(string action) => _analytics.TrackEvent("customization_screen", action, new() { ["item_id"] = item!.Id });

    protected override void OnWake() => SelectButton.Clicked += Press;
}

/// <summary>View for an item that the pet is wearing. While another item is tried on, it offers to return to this one.</summary>
public sealed class CustomizationSliderSelectedView(BaseCustomizationItemConfig? item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/worn";
    protected override Color Color => Look.Level;

    /// <summary>Whether the pet in the fitting room wears the item, too.</summary>
    public bool IsPreviewed
    {
        set
        {
            var (key, color) = value ? (TextKey, Color) : ("wardrobe/wear", Look.Energy);
            (Node.Get<PButtonLocalization>()!.Key, Node.Get<Surface>()!.Color) = (key, color);
            Node.Find("Text")!.Get<Label>()!.Outline = color.Shade(2);
        }
    }
}

/// <summary>View for an owned or default item that can be put on.</summary>
public sealed class CustomizationSliderSelectView(BaseCustomizationItemConfig? item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/wear";
    protected override Color Color => Look.Energy;
    protected override bool CanSelect => true;

    protected override void Press()
    {
        if (Item is null)
        {
            Customization.RemoveItem(Slot);
        }
        else
        {
            Track("select_item_press");
            Customization.TrySelectItem(Item);
        }
        Execute();
    }
}

/// <summary>View for an item that a video advert unlocks.</summary>
public sealed class CustomizationSliderAdView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/get";
    protected override Color Color => Look.Mood;
    protected override bool CostsVideo => true;

    protected override void Press() => Waits.Forget(async () =>
    {
        Track("ad_item_press");
        if (!await Customization.TryUnlockItem(Item!))
            return;
        Track("ad_item_opened");
        Customization.TrySelectItem(Item!);
        Execute();
    });
}

/// <summary>View for an item that only comes from an egg.</summary>
public sealed class CustomizationSliderLootBoxLockView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/try";
    protected override Color Color => Look.Water;

    public override void Execute()
    {
        Track("level_lootbox_locked_item_press");
        TryOn(CustomizationBanner.Roadmap);
    }
}

/// <summary>View for an item that unlocks at a level.</summary>
public sealed class CustomizationSliderLockView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/level";
    protected override Color Color => Look.Ink;

    public void ShowLevel(int level) => Node.Get<PButtonLocalization>()!.Tokens = new { level };

    public override void Execute()
    {
        Track("level_locked_item_press");
        TryOn(CustomizationBanner.Roadmap);
    }
}

/// <summary>View for a premium item. Its button tries the item on and shows CustomizationSubscribeBanner, which unlocks it.</summary>
public sealed class CustomizationSliderSubscribeView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/premium";
    protected override Color Color => Look.Food;

    public override void Execute()
    {
        Track("premium_item_press");
        TryOn(CustomizationBanner.Subscribe);
    }
}

/// <summary>View for a premium item that the player unlocks by watching one video advert, regardless of the item's access type.</summary>
public sealed class CustomizationSliderPremiumForAdView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/get";
    protected override Color Color => Look.Food;
    protected override bool CostsVideo => true;

    public override void Execute()
    {
        Track("premiumForAd_item_press");
        base.Execute();
    }

    protected override void Press() => Waits.Forget(async () =>
    {
        Refresh();
        if (!await Customization.ForceUnlockWithAd(Item!))
            return;
        Track("premiumForAd_unlocked");
        Customization.TrySelectItem(Item!);
        TryOn(CustomizationBanner.None);
    });
}
