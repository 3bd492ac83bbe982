using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Turns the music of a game on and off.</summary>
public static class MusicSwitch
{
    /// <summary>Builds the toggle. The position is relative to the screen's top left corner, or to the top right if x is negative.</summary>
    public static RectNode Template(Content content, bool isOn, Action<bool> change, Vector2 place)
    {
        var button = RoundButton.Template("Music", isOn ? "music-on" : "music-off");
        var toggle = new ToggleButton
        {
            SpriteTarget = button.Find("Icon")!.Get<Image>(), IsOnByDefault = isOn,
            OnStateSprite = content.Load<Sprite>("pictures/icons/music-on"), OffStateSprite = content.Load<Sprite>("pictures/icons/music-off"),
        };
        toggle.AddListener(change);
        button.Add(toggle);
        (button.Anchor, button.AnchoredPosition) = (new Vector2(place.X < 0 ? 1 : 0, 1), place);
        return button;
    }
}
