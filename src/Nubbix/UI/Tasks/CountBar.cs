using System.Numerics;

namespace Nubbix.UI.Tasks;

/// <summary>A progress bar with a text inside it.</summary>
internal sealed class CountBar(Vector2 size, Color track, Color? color = null)
{
    private const float Border = 4;

    private readonly Image _fill = new() { Radius = size.Y / 2 - Border, Kind = ImageKind.Filled, Fill = FillKind.Right };
    private readonly Label _text = new() { Size = size.Y * 0.66f, Color = Color.White, Fits = true };

    public string Text { set => _text.Text = value; }
    public float Part { set => _fill.FillAmount = value; }

    public Color Color
    {
        set
        {
            _fill.Color = value;
            _text.Outline = value.Shade(2.2f);
        }
    }

    public RectNode Template()
    {
        Color = color ?? Look.Mood;
        return new RectNode("Bar", new Image { Color = track, Radius = size.Y / 2 }, new RectNode("Fill", _fill).Stretch(Border, Border, Border, Border),
            new RectNode("Count", _text).Stretch(size.Y / 2, 0, size.Y / 2, 0)) { SizeDelta = size };
    }
}
