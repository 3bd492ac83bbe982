using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.EggRoom;

/// <summary>The side panel's button for the egg room, with the number of eggs.</summary>
public sealed class EggRoomSideButton(Counter counter) : DataBindingView
{
    [Inject] private readonly ILootBoxService _lootBoxes = null!;

    public static RectNode Template()
    {
        var count = UI.Counter.Template(new Vector2(38, 32), fontSize: 21, isSingleItemPresented: true);
        count.AnchoredPosition = new Vector2(28, 20);
        var egg = new RectNode("Egg", new Image { Picture = LootBoxConfigSet.All.LootBoxConfigs[0].LootBoxSprite, KeepsAspect = true }) { SizeDelta = new Vector2(58) };
        return SidePanelNavButton.Template("EggRoom", "home/eggs", egg, new EggRoomButton(), new EggRoomSideButton(count.Get<Counter>()!),
            new GameActivityHighlighter([typeof(LootBoxAvailabilityChecker)]), count);
    }

    protected override void OnWake() => BindData(_lootBoxes.GetLootBoxesCount, counter.SetCountText);
}
