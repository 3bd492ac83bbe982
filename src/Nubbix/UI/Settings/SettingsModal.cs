/*
 * Builds the settings panel from the SettingsSwitch and SettingsRow lists in the container.
 * Template first counts the lines of switches and the wanted rows, because they decide the panel's
 * height, and then positions each part with Place. Switch and Row turn one record each into nodes,
 * and their callbacks run through Waits.Forget. The features own the state: a toggle only mirrors
 * what IsOn returns.
 */
using System.Numerics;
using Nubbix.UI.Adverts;

namespace Nubbix.UI;

/// <summary>The settings: shows the switches and rows that features have registered, with the pet peeking over the panel.</summary>
public sealed class SettingsModal : DefaultModal
{
    private const float Width = 608, TitleHeight = 190, RowHeight = 118;
    /// <summary>
    /// A switch node is 160 by 200 units. At scale 0.85 it takes 136 by 170, which fits its cell of
    /// 176 by 172, so change these values together.
    /// </summary>
    private const float SwitchSize = 0.85f, SwitchWidth = 176, SwitchHeight = 172;
    private const int SwitchesInLine = 3;

    public static RectNode Template(Container scope)
    {
        // The last line may be shorter: seven switches give lines of 3, 3 and 1.
        var lines = scope.Resolve<IReadOnlyList<SettingsSwitch>>().Chunk(SwitchesInLine).ToArray();
        // IsWanted is asked once, while the panel is built, so a later change shows only when the
        // modal is built again.
        var rows = scope.Resolve<IReadOnlyList<SettingsRow>>().Where(row => row.IsWanted()).ToArray();
        // Five switches and two rows give two lines, so top is 190 + 2 * 172 = 534 and the panel
        // is 534 + 2 * 118 = 770 high.
        var top = TitleHeight + lines.Length * SwitchHeight;
        var size = new Vector2(Width, top + rows.Length * RowHeight);
        // Each line of switches is centred by its own length: three sit at x -176, 0 and 176, two
        // at -88 and 88. The first line is at y -122 - 86 = -208. With top at 534, the first row
        // is at 20 - 534 - 59 = -573 and the next is 118 lower.
        return new SettingsModal { LowerModal = true }.Build("settings/title", size, hasCross: true,
        [
            .. Peek.Over(size, Peek.Watching), Place(AdvertDebugTrigger.Template(), new Vector2(0, -66)),
            .. lines.SelectMany((line, y) => line.Select((setting, x) =>
                Place(Switch(scope, setting), new Vector2((x - (line.Length - 1) / 2f) * SwitchWidth, -122 - (y + 0.5f) * SwitchHeight), SwitchSize))),
            .. rows.Select((row, i) => Place(Row(scope, row), new Vector2(0, 20 - top - (i + 0.5f) * RowHeight))),
        ]);
    }

    /// <summary>Positions a part relative to the centre of the panel's top edge.</summary>
    private static RectNode Place(RectNode part, Vector2 place, float scale = 1)
    {
        (part.Anchor, part.AnchoredPosition, part.Scale) = (new Vector2(0.5f, 1), place, new Vector3(scale));
        return part;
    }

    private static RectNode Switch(Container scope, SettingsSwitch setting)
    {
        var content = scope.Resolve<Content>();
        var (on, off) = (content.Load<Sprite>($"pictures/icons/{setting.Icon}-on"), content.Load<Sprite>($"pictures/icons/{setting.Icon}-off"));
        var face = new Surface { Color = setting.Color, Radius = 44 };
        var sign = new Image { Sprite = on, KeepsAspect = true };
        var toggle = new ToggleButton { SpriteTarget = sign, OnStateSprite = on, OffStateSprite = off, Face = face, OnColor = setting.Color, OffColor = Look.Off };
        // The state is read again after the callback, because the feature may not have accepted
        // the change. If a permission is refused and IsOn still returns false, the toggle goes
        // back to off.
        toggle.AddListener(isOn => scope.Resolve<Waits>().Forget(async () =>
        {
            await setting.Switch(isOn);
            toggle.SetState(setting.IsOn());
        }));
        toggle.SetState(setting.IsOn());
        var text = Caption.Template(setting.TextKey, new Label { Size = 29, Color = Look.Ink, Fits = true });
        (text.AnchoredPosition, text.SizeDelta) = (new Vector2(0, -82), new Vector2(176, 44));
        return new RectNode(setting.Name, new Button(), toggle,
            new RectNode("Face", face, new RectNode("Sign", sign) { SizeDelta = new Vector2(84) }) { SizeDelta = new Vector2(140), AnchoredPosition = new Vector2(0, 14) }, text)
            { SizeDelta = new Vector2(160, 200) };
    }

    private static RectNode Row(Container scope, SettingsRow row)
    {
        var press = new Button();
        press.Clicked += () => scope.Resolve<Waits>().Forget(row.Press);
        var picture = row.Picture();
        picture.AnchoredPosition = new Vector2(-212, 2);
        var end = Icon.Template("right", Look.Level, 40);
        end.AnchoredPosition = new Vector2(232, 2);
        return new RectNode(row.Name, press, new ButtonSound(), new Surface { Color = Color.Hex("F1EBF9"), Lip = Color.Hex("DDD2EE"), Radius = 32, HasShine = false, HasShadow = false },
            picture, Text(row.TitleKey, 32, Font.Heading, Look.Ink, 18), Text(row.StoryKey, 23, Font.Body, Color.Hex("7A6C99"), -18), end) { SizeDelta = new Vector2(548, 104) };
    }

    private static RectNode Text(string key, float size, Font font, Color color, float y)
    {
        // The pivot is the middle of the left edge, so x -160 is where the text starts, whatever
        // its length. Its 300 units end at x 140, before the arrow at 232.
        var text = Caption.Template(key, new Label { Size = size, Font = font, Color = color, Align = Align.Left, Fits = true });
        (text.Pivot, text.SizeDelta, text.AnchoredPosition) = (new Vector2(0, 0.5f), new Vector2(300, 42), new Vector2(-160, y));
        return text;
    }
}
