using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Customization;

/// <summary>What a card offers now: its button says it, and does it. A tap beside the button only tries the thing on.</summary>
public abstract class CustomizationSliderBaseView(BaseCustomizationItemConfig? item, CustomizationType slot) : Component
{
    [Inject] private readonly ICustomizationPreviewService _preview = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;

    [Inject] protected ICustomizationService Customization { get; private init; } = null!;

    /// <summary>Something has changed; true if the player can't have the thing here.</summary>
    public event Action<bool>? OnViewRefreshRequired;

    public BaseCustomizationItemConfig? Item => item;
    protected CustomizationType Slot => slot;
    protected abstract string TextKey { get; }
    protected abstract Color Color { get; }

    public Button SelectButton => Node.Get<Button>()!;

    public virtual RectNode Template()
    {
        var node = TextButton.Template(GetType().Name, TextKey, Color, this);
        (node.Anchor, node.AnchoredPosition, node.SizeDelta, node.IsActive) = (new Vector2(0.5f, 0), new Vector2(0, 42), new Vector2(166, 58), false);
        return node;
    }

    public virtual void Execute() => TryOn(isOutOfReach: false);

    protected virtual void Press() => Execute();

    protected void TryOn(bool isOutOfReach)
    {
        if (item is null)
            _preview.SetDefaultByType(slot, Customization.DefualtProfile);
        else
            _preview.PreviewItem(item);
        OnViewRefreshRequired?.Invoke(isOutOfReach);
    }

    protected void Track(string action) => _analytics.TrackEvent("customization_screen", action, new() { ["item_id"] = item!.Id });

    protected override void OnWake() => SelectButton.Clicked += Press;
}

/// <summary>The pet wears it.</summary>
public sealed class CustomizationSliderSelectedView(BaseCustomizationItemConfig? item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/worn";
    protected override Color Color => Look.Level;
}

/// <summary>The player owns it, or it is what the pet was born with.</summary>
public sealed class CustomizationSliderSelectView(BaseCustomizationItemConfig? item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/wear";
    protected override Color Color => Look.Energy;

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

/// <summary>The player gets it for a video.</summary>
public sealed class CustomizationSliderAdView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/get";
    protected override Color Color => Look.Mood;

    public override RectNode Template()
    {
        var node = base.Template();
        node.Add(VideoMark.Template());
        return node;
    }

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

/// <summary>Somebody has to give it to the player.</summary>
public sealed class CustomizationSliderLootBoxLockView(BaseCustomizationItemConfig item, CustomizationType slot) : CustomizationSliderBaseView(item, slot)
{
    protected override string TextKey => "wardrobe/try";
    protected override Color Color => Look.Water;

    public override void Execute()
    {
        Track("level_lootbox_locked_item_press");
        TryOn(isOutOfReach: true);
    }
}
