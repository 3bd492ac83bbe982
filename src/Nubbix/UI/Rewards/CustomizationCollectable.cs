using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>Something new to wear.</summary>
public sealed class CustomizationCollectable(BaseCustomizationItemConfig item) : CollectableObject(1)
{
    protected override string PresenterType => "customization";

    public override RectNode Template() => Build(GiftPicture.Of(item.PreviewSpriteReference), Title(item.FullNameLocalizationKey), "reward/great");
}
