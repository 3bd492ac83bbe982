using System.Numerics;
using Nubbix.Game.Commands.Gameplay;

namespace Nubbix.UI.Vivarok;

/// <summary>Offers a box of food for watching a video advert: a small button beside the shelf, or a large one on the empty shelf.</summary>
public sealed class FoodBox : Component
{
    private bool _isOpening;

    public required Button TakeItButton { get; init; }

    public static RectNode Template()
    {
        var mark = VideoMark.Template();
        mark.AnchoredPosition = new Vector2(-20, -6); // clear of the grill's button at the right
        var open = RoundButton.Template("Food box", "food", mark);
        open.Add(new FoodBox { TakeItButton = open.Get<Button>()! });
        return open;
    }

    public static RectNode EmptyShelf()
    {
        var open = TextButton.Template("Food box", "food/box", Look.Food);
        (open.SizeDelta, open.AnchoredPosition) = (new Vector2(360, 92), new Vector2(0, -36));
        open.Add(VideoMark.Template());
        var story = Caption.Template("food/empty", new Label { Size = 36, Color = Look.Ink });
        story.AnchoredPosition = new Vector2(0, 52);
        return new RectNode("Empty shelf", new FoodBox { TakeItButton = open.Get<Button>()! }, new ComponentScaleAnimation(), story, open)
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 140), SizeDelta = new Vector2(440, 200) };
    }

    protected override void OnWake() => TakeItButton.Clicked += () => Waits.Forget(Open);

    /// <summary>Plays the video and gives the box. Ignores clicks while it runs.</summary>
    private async Task Open()
    {
        if (_isOpening)
            return;
        _isOpening = true;
        try
        {
            await Command.Create<ReceiveAdsFoodBox>(Container).Execute();
        }
        finally
        {
            _isOpening = false;
        }
    }
}
