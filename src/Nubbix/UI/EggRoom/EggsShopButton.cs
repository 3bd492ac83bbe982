using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.Shop;

namespace Nubbix.UI.EggRoom;

/// <summary>Opens the shop's egg section. It pulses while the player has no eggs.</summary>
public sealed class EggsShopButton : BaseEggsRoomButton
{
    private const float PulseTime = 0.3f;

    private readonly RectNode _picture = new RectNode("Bell", new Image { Picture = "pictures/shop/bell", KeepsAspect = true }).Sized(70, 52);

    [Inject] private readonly ILootBoxService _lootBoxes = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template() => Template(
        EggRoomButtons.Place(HomeTile.Template("Shop", "home/shop", Look.Level, _picture, new ShopButton(RandomEgg.SectionId)), 1, 1, -72, -320));

    protected override void OnStart()
    {
        base.OnStart();
        BindData(() => _lootBoxes.GetLootBoxesCount() == 0, Pulse);
    }

    private void Pulse(bool isEmpty)
    {
        _tweens.Kill(_picture);
        _picture.Scale = new(isEmpty ? 0.9f : 1);
        if (isEmpty)
            _tweens.ScaleTo(_picture, 1.1f, PulseTime).Ease(Ease.InOutSine).Loop(backAndForth: true);
    }
}
