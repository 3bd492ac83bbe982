using System.Globalization;

namespace Nubbix.UI;

/// <summary>How many there are, on a badge that hides when it has nothing to say.</summary>
public sealed class Counter : Component
{
    public required Graphic CountImage { get; init; }
    public required Label CountText { get; init; }

    /// <summary>Shows also that there is one.</summary>
    public bool IsSingleItemPresented { get; init; }

    public void SetCountText(int count)
    {
        CountText.Text = count.ToString(CultureInfo.InvariantCulture);
        CountText.Enabled = CountImage.Enabled = count > (IsSingleItemPresented ? 0 : 1);
    }
}
