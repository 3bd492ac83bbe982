using System.Numerics;
using Nubbix.Game.Commands.Gameplay;

namespace Nubbix.UI.Vivarok;

/// <summary>Stands on an empty shelf and fills it.</summary>
public sealed class FoodBox : Component
{
    public required Button TakeItButton { get; init; }

    public static RectNode Template()
    {
        var open = TextButton.Template("Food box", "", Look.Food, new PTextLocalization { Key = "food/box" });
        (open.SizeDelta, open.AnchoredPosition) = (new Vector2(360, 92), new Vector2(0, -36));
        return new RectNode("Empty shelf", new FoodBox { TakeItButton = open.Get<Button>()! }, new ComponentScaleAnimation(),
            new RectNode("Text", new Label { Size = 36, Color = Look.Ink }, new PText(), new PTextLocalization { Key = "food/empty" }) { AnchoredPosition = new Vector2(0, 52) },
            open) { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 140), SizeDelta = new Vector2(440, 200) };
    }

    protected override void OnWake() => TakeItButton.Clicked += () => Waits.Forget(Command.Create<ReceiveAdsFoodBox>(Container).Execute());
}
