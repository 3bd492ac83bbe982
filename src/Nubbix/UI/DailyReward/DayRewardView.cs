/*
 * Lays out one day's card and places it in the board's grid. Shown picks the picture and the name
 * from the rewards, Template builds the card around them, and OnStart sets today's card rocking.
 * The sign of sinceToday decides the look: negative is a past day, zero today, positive a coming
 * day. The last day has its own wide layout, hence the many choices by _isLast. Check is called
 * from outside, once the reward has been taken.
 */
using System.Numerics;
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.DailyReward;

/// <summary>The card of one day's rewards. Today's card is enlarged and highlighted, and it rocks; the cards of past days have a check mark.</summary>
public sealed class DayRewardView(Container game, int day, IReadOnlyList<LevelReward> rewards, int sinceToday) : Component
{
    private const float RockAngle = 5, RockTime = 0.3f, TodaysSize = 1.1f;

    private static readonly Color Plain = Color.Hex("F1EBF9"), Last = Color.Hex("E4DAFF");

    private readonly bool _isLast = day == DailyRewardConfig.Days - 1;
    private readonly bool _isToday = sinceToday == 0;
    private readonly RectNode _check = new RectNode("Check", new Surface { Color = Look.Energy, Radius = 28, LipHeight = 4 }, Icon.Template("check", Color.White, 36).In(0, 2)).Sized(56, 56);

    [Inject] private readonly Tweens _tweens = null!;

    public IReadOnlyList<LevelReward> Rewards => rewards;

    /// <summary>
    /// The last card is as wide as a full row: two steps of 218 between columns plus one card of
    /// 204 make 640.
    /// </summary>
    private Vector2 Size => new(_isLast ? 640 : 204, 236);

    public RectNode Template()
    {
        var (picture, name) = Shown();
        // Places count from the board's centre, three cards to a row: day 0 is at (-218, 254), day
        // 4 at (0, 0). Day 6 falls in the bottom row at y = -254, and its x is forced to 0 because
        // it fills the row alone.
        var card = new RectNode($"Day {day + 1}", this, new Surface { Color = _isToday ? Look.Mood : _isLast ? Last : Plain, Radius = 36, HasShadow = _isToday },
            Caption.Template("daily/day", Letters(44), new { day = day + 1 }).Sized(_isLast ? 300 : 180, 60).In(_isLast ? -144 : 0, _isLast ? 32 : 88),
            new RectNode("Picture", new Image { Picture = picture, KeepsAspect = true }).Sized(_isLast ? 236 : 160, _isLast ? 220 : 134).In(_isLast ? 124 : 0, _isLast ? 4 : -2),
            new RectNode("Name", Letters(34, name)).Sized(_isLast ? 300 : 184, 44).In(_isLast ? -144 : 0, _isLast ? -26 : -87))
            .Sized(Size.X, Size.Y).In(_isLast ? 0 : 218 * (day % 3 - 1), 254 * (1 - day / 3));
        // the name of food and soap doesn't include the count, so add a tag
        if (rewards is [FoodLevelReward or SoapLevelReward, _, ..])
            card.Add(CountTag.Template(rewards.Count).In(_isLast ? 30 : -60, -40));
        if (_isToday)
        {
            // The stars are children of the card, so they grow and rock with it.
            card.Scale = new Vector3(TodaysSize);
            card.Add(Star(54, -14).In(Size.X / 2 - 4, 106));
            card.Add(Star(40, 18).In(-Size.X / 2 + 8, -112));
        }
        card.Add(_check.In(Size.X / 2 - 42, -34));
        // Today's mark is built too but stays hidden until Check shows it.
        _check.IsActive = sinceToday < 0;
        return card;
    }

    /// <summary>Animates the check mark that shows the reward as taken.</summary>
    public void Check()
    {
        (_check.IsActive, _check.Scale) = (true, new Vector3(2.4f));
        // The mark appears at 2.4 times its size and shrinks into place, like a stamp.
        _tweens.ScaleTo(_check, 1, 0.35f).Ease(Ease.OutBack);
    }

    protected override void OnStart()
    {
        if (!_isToday)
            return;
        // Starting at -5 and spinning by 10 makes the card swing evenly between -5 and 5 degrees;
        // without this first tilt it would lean to one side only.
        Node.Angles = new Vector3(0, 0, -RockAngle);
        _tweens.Spin(Node, 2 * RockAngle, RockTime).Ease(Ease.InOutQuad).Loop(backAndForth: true);
    }

    /// <summary>Picture and name for the card, taken from the first reward. The name of eggs includes the amount.</summary>
    private (string Picture, string Name) Shown()
    {
        // The first reward decides what is shown, so the list must have at least one entry.
        var texts = game.Resolve<Localization>();
        // a reward whose item no longer exists shows a generic gift
        if (rewards[0].View(game) is not { } view)
            return ("pictures/things/gift", "");
        var (picture, name) = (view.Picture, texts.Get(view.NameKey, view.Tokens));
        if (rewards[0] is LootBoxLevelReward egg)
        {
            // Eggs of more than one type share the bowl picture and a plain count. Eggs of one
            // type get a picture that depends on their number, and the name below turns plural:
            // three of them read as "3 {name}s", a single one keeps its bare name.
            LootBoxLevelReward[] eggs = [.. rewards.OfType<LootBoxLevelReward>()];
            if (eggs.DistinctBy(box => box.LootBoxType).Count() > 1)
                return ("pictures/eggs/bowl", texts.Get("daily/eggs", new { count = rewards.Count }));
            picture = egg.Find(game).PictureOf(eggs.Length);
        }
        return (picture, rewards is [LootBoxLevelReward, _, ..] ? texts.Get("daily/several", new { count = rewards.Count, name }) : name);
    }

    /// <summary>
    /// The size in last applies to the last day's card only; the narrow cards use 27. The day
    /// caption passes no text, since Caption.Template supplies it.
    /// </summary>
    private Label Letters(float last, string text = "") =>
        new() { Text = text, Size = _isLast ? last : 27, Color = _isToday ? Color.White : Look.Ink, Outline = _isToday ? Look.Mood.Shade(2) : null, Fits = true };

    private static RectNode Star(float size, float lean)
    {
        var star = Thing.Template("star", size);
        star.Angles = new Vector3(0, 0, lean);
        return star;
    }
}
