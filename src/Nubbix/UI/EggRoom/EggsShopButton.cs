using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.Shop;

namespace Nubbix.UI.EggRoom;

/// <summary>Opens the shop's egg section. It pulses while the player has no eggs.</summary>
public sealed class EggsShopButton : BaseEggsRoomButton
{
    private const float PulseTime = 0.3f;

    private readonly RectNode _picture = new RectNode("Bell", new Image { Picture = "pictures/shop/bell", KeepsAspect = true }).Sized(78, 58).In(0, 12);

    [Inject] private readonly ILootBoxService _lootBoxes = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template() => Template(
        new RectNode("Shop", new Button(), new ButtonSound(), new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 34 }, new ShopButton(RandomEgg.SectionId),
            _picture, Caption.Template("home/shop", new Label { Size = 24, Color = Look.Ink }).Sized(100, 32).In(0, -34))
            { Anchor = System.Numerics.Vector2.One, AnchoredPosition = new(-72, -330), SizeDelta = new(112, 112) });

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
