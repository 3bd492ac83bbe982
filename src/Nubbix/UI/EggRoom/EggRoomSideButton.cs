using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.EggRoom;

/// <summary>The side panel's button for the egg room, with the number of eggs.</summary>
public sealed class EggRoomSideButton(Badge badge) : DataBindingView
{
    [Inject] private readonly ILootBoxService _lootBoxes = null!;

    public static RectNode Template()
    {
        var badge = Badge.Template(Vector2.Zero);
        var count = new RectNode("Count", badge) { AnchoredPosition = new Vector2(27, 22), Scale = new Vector3(0.7f) };
        var egg = new RectNode("Egg", new Image { Picture = LootBoxConfigSet.All.LootBoxConfigs[0].LootBoxSprite, KeepsAspect = true }) { SizeDelta = new Vector2(58) };
        return SidePanelNavButton.Template("EggRoom", "home/eggs", egg, new EggRoomButton(), new EggRoomSideButton(badge.Get<Badge>()!),
            new GameActivityHighlighter([typeof(LootBoxAvailabilityChecker)]), count);
    }

    protected override void OnWake() => BindData(_lootBoxes.GetLootBoxesCount, badge.Show);
}
