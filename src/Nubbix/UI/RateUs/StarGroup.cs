/*
 * Builds a row of five stars and turns a click into a value from 0 to 4. Template fills the star
 * array first and then sets the starting value, because the setter indexes that array. A click
 * goes through Choose, which updates the value, animates the newly lit stars and raises the event.
 */
using System.Numerics;

namespace Nubbix.UI.RateUs;

/// <summary>A five-star rating control: a click lights a star and all before it.</summary>
public sealed class StarGroup : Component
{
    private const int Count = 5;
    private const float Distance = 118, Pop = 0.25f, PopDelay = 0.08f;

    private readonly InvokableEvent<int> _onValueChanged = new();
    private readonly RectNode[] _stars = new RectNode[Count];

    [Inject] private readonly Tweens _tweens = null!;

    public Event<int> OnValueChanged => _onValueChanged;

    /// <summary>The last lit star's number, counted from 0; -1 for none.</summary>
    public int CurrentValue
    {
        get;
        set
        {
            field = value;
            // Relies on the order in Star: child 0 is the lit star and child 1 the unlit one.
            for (var i = 0; i < Count; i++)
                (_stars[i].Children[0].IsActive, _stars[i].Children[1].IsActive) = (i <= value, i > value);
        }
    }

    public static RectNode Template(int value)
    {
        var group = new StarGroup();
        for (var i = 0; i < Count; i++)
            group._stars[i] = group.Star(i);
        group.CurrentValue = value;
        return new RectNode("Stars", [group, .. group._stars]).Sized(Count * Distance, 128);
    }

    protected override void OnStart()
    {
        // The delays run from 0.25 s to 0.57 s, so the stars pop up one after another.
        for (var i = 0; i < Count; i++)
        {
            _stars[i].Scale = Vector3.Zero;
            _tweens.ScaleTo(_stars[i], 1, Pop).Ease(Ease.OutBack).Delay(Pop + i * PopDelay);
        }
    }

    private RectNode Star(int number)
    {
        var press = new Button();
        press.Clicked += () => Choose(number);
        // Centres the row on 0: star 0 is at -236, star 2 at 0 and star 4 at 236.
        return new RectNode($"Star {number + 1}", press, new ButtonSound(), Thing.Template("star", 128), Icon.Template("star", Color.Hex("E2DAF0"), 116))
            .Sized(Distance, 128).In((number - (Count - 1) / 2f) * Distance, 0);
    }

    private void Choose(int number)
    {
        var earlier = CurrentValue;
        CurrentValue = number;
        // Going from 1 to 3 punches stars 2 and 3. A lower or equal choice punches none, but the
        // event is still raised.
        for (var i = earlier + 1; i <= number; i++)
            _tweens.Punch(_stars[i], 0.3f, 0.35f);
        _onValueChanged.Invoke(number);
    }
}
