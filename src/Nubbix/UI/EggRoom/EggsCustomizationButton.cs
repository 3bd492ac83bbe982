using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.EggRoom;

/// <summary>Opens the wardrobe, and shows a badge when it has new items.</summary>
public sealed class EggsCustomizationButton : BaseEggsRoomButton
{
    private readonly RectNode _badge = Badge.Template(new Vector2(44, 44));

    [Inject] private readonly ICustomizationService _customizationService = null!;

    protected override void OnStart()
    {
        base.OnStart();
        Face.Add(_badge);
        BindData(() => CustomizationProfile.Slots.Any(_customizationService.ShouldShowBadgeForType), _badge.Get<Badge>()!.Show);
    }
}
