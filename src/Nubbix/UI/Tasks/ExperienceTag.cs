using System.Globalization;

namespace Nubbix.UI.Tasks;

/// <summary>An experience icon with an amount. Hidden if the amount is 0 or its text empty.</summary>
internal sealed class ExperienceTag(float size, Color color, Color? outline = null)
{
    private readonly Label _amount = new() { Size = 0.7f * size, Color = color, Outline = outline, Align = Align.Left, Fits = true };
    private readonly RectNode _tag = new("Experience");

    public int Amount
    {
        set => Text = value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "";
    }

    public string Text
    {
        set => (_amount.Text, _tag.IsActive) = (value, value != "");
    }

    public RectNode Template()
    {
        _tag.Add(Thing.Template("level", size));
        _tag.Add(new RectNode("Amount", _amount).Sized(1.3f * size, size).In(1.25f * size, 1));
        return _tag;
    }
}
