/*
 * Shows the counts of meals, soaps and eggs on three discs that Template puts at the given places.
 * Show either writes all counts at once or starts Fill, which writes one every 0.1 seconds with a
 * short punch. Both share _fill: Show increments it, and a Fill whose own copy no longer matches
 * stops before its next disc.
 */
using System.Globalization;
using System.Numerics;

namespace Nubbix.UI.Subscription;

/// <summary>How many meals, soaps and eggs a parcel brings a day, each on a white disc.</summary>
public sealed class FeaturesBlock : Component
{
    private const float Pause = 0.1f, PunchTime = 0.3f, Growth = 1.1f;

    private readonly Label[] _texts = [.. Enumerable.Range(0, 3).Select(_ => new Label { Size = 37, Color = Look.Ink })];
    private int _fill;

    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template(Vector2 first, Vector2 second, Vector2 third)
    {
        Vector2[] places = [first, second, third];
        return new RectNode("Amounts", [this, .. _texts.Zip(places, (text, place) =>
            new RectNode("Amount", Look.Sheet(31, lip: 4),
                Pieces.Text(text, 60).In(0, 1)).Sized(62, 62).On(place.X, place.Y))]);
    }

    /// <summary>Shows the amounts, one after the other if animated. A new call cancels a running animation.</summary>
    public void Show(ParcelContent content, bool animated)
    {
        _fill++;
        int[] amounts = [content.Meals, content.Soaps, content.Eggs];
        if (animated && IsRunning)
            Waits.Forget(Fill(amounts));
        else
            Write(amounts, 0, amounts.Length);
    }

    private async Task Fill(int[] amounts)
    {
        // Remembers which call this run belongs to. If Show is called during the pause after the
        // first disc, the numbers differ and the loop ends without overwriting newer amounts.
        var fill = _fill;
        for (var i = 0; i < amounts.Length && fill == _fill; i++)
        {
            Write(amounts, i, i + 1);
            // Ends a punch that is still running, so that the new one starts from the disc's
            // normal scale and not from a stretched one.
            _tweens.Complete(_texts[i].Node.Parent!);
            _ = _tweens.Punch(_texts[i].Node.Parent!, new Vector3(0, Growth, 0), PunchTime);
            await Waits.Delay(Pause);
        }
    }

    private void Write(int[] amounts, int from, int to)
    {
        for (var i = from; i < to; i++)
            _texts[i].Text = amounts[i].ToString(CultureInfo.InvariantCulture);
    }
}
