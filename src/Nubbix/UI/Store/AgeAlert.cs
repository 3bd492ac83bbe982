/*
 * Asks for a year of birth on a keypad and turns the answer into one boolean task. On-screen and
 * physical keys both go through Press and Erase, which edit _year; the fourth digit triggers
 * Answer, and ShowYear redraws the fields from the string. A sufficient age is saved and completes
 * the task with true, while a refused year is cleared for another try. Closing or destroying the
 * alert gives false, unless a result is already set.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Store;

/// <summary>Age gate: asks for the year of birth and checks it once the fourth digit is typed. A player who is too young is only told to ask a grown-up.</summary>
public sealed class AgeAlert : DefaultModal
{
    /// <summary>
    /// Key of the saved flag that the check was passed; a refused year doesn't write it.
    /// </summary>
    public const string AGE_IS_VALID = "AGE_IS_VALID";
    private const int AGE_THRESHOLD = 14;
    private const int Oldest = 120;

    private static readonly Vector2 Size = new(600, 796);

    /// <summary>
    /// Continuations run asynchronously, so the awaiting code doesn't run in the middle of Answer
    /// or a close handler.
    /// </summary>
    private readonly TaskCompletionSource<bool> _result = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly DigitField[] _fields = [.. Enumerable.Range(0, 4).Select(i => new DigitField(i))];
    private readonly RectNode _askGrownUp = Hint("age/story"), _noYear = Hint("age/no-year");
    private string _year = "";

    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly ISavingService _saving = null!;
    [Inject] private readonly Calendar _calendar = null!;
    [Inject] private readonly Engine.Input _input = null!;

    public static RectNode Template(Container scope)
    {
        var alert = new AgeAlert { LowerModal = true };
        var cake = new Node("Cake", new Prop("foods/cake")) { Position = new Vector3(-2.5f, 1.74f, 3), Scale = new Vector3(1.3f), Angles = new Vector3(0, -20, 0) };
        // (digit + 10) % 11 maps 1 to 9 onto places 0 to 8, and 0 onto place 10, the middle of the
        // bottom row. Place 9 stays empty, and the erase key takes place 11.
        var keys = Enumerable.Range(1, 9).Append(0).Select(digit => KeyButton($"{digit}", (digit + 10) % 11, Look.Water, Digit($"{digit}", 50, Color.White, Look.Water.Shade(2)), () => alert.Press(digit)));
        var erase = KeyButton("Erase", 11, Look.Level, Icon.Template("erase", Color.White, 60), alert.Erase);
        // Both hints occupy the same position, so only one may be active at a time; Answer keeps
        // to this too.
        alert._noYear.IsActive = false;
        return alert.Build("age/title", Size, hasCross: true,
            [.. Peek.Over(Size, Curious, scope.Create<Birthday>(), scale: 0.56f, x: 1.4f, things: [cake]), .. alert._fields.Select(field => field.Node), .. keys, erase, alert._askGrownUp, alert._noYear]);
    }

    /// <summary>Completes with true if the player is old enough to buy, or false if the alert was closed.</summary>
    public Task<bool> GetResult() => _result.Task;

    protected override void OnStart()
    {
        base.OnStart();
        ShowYear();
        _analytics.TrackEvent("age_modal", "show");
    }

    protected override void OnUpdate()
    {
        foreach (var key in _input.Pressed)
        {
            if (key == Key.Erase)
                Erase();
            else if (key is >= Key.Digit0 and <= Key.Digit9)
                Press(key - Key.Digit0);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Covers removal without the close button, so that a caller awaiting the result doesn't
        // wait forever. After a success this has no effect.
        _result.TrySetResult(false);
    }

    protected override void HandleCloseButtonClick()
    {
        base.HandleCloseButtonClick();
        _result.TrySetResult(false);
    }

    private void Press(int digit)
    {
        // Once there is a result, further digits are ignored, so _year can't grow beyond the four
        // fields while the alert closes.
        if (_result.Task.IsCompleted)
            return;
        _year += digit;
        if (_year.Length == _fields.Length)
            Answer();
        // Runs after Answer, so a refused year, already reset to an empty string, also disappears
        // from the fields.
        ShowYear();
    }

    private void Erase()
    {
        // The lower bound of 0 makes erasing an empty year do nothing.
        _year = _year[..Math.Max(0, _year.Length - 1)];
        ShowYear();
    }

    private void Answer()
    {
        // Only the years are compared, so a birthday later this year already counts: in 2024, 2010
        // gives 14 and passes. Parsing can't fail, as Press adds only single digits.
        var age = _calendar.Today().Year - int.Parse(_year);
        if (age is >= AGE_THRESHOLD and <= Oldest)
        {
            // Saved before the task completes, so that the awaiting code finds the flag set.
            _saving.GetPackage(AGE_IS_VALID, false).Item = true;
            Navigator.CreateCloseRequest(this);
            _result.TrySetResult(true);
            return;
        }
        // show the "not a year" hint if the digits aren't a plausible year of birth, for example because the player typed a day and a month
        _noYear.IsActive = age is < 0 or > Oldest;
        // In 2024, 2015 gives 9 and shows the grown-up hint, while 3112 gives -1088 and 1503 gives
        // 521, which both show the other one.
        _askGrownUp.IsActive = !_noYear.IsActive;
        ShakePopup();
        _year = "";
    }

    private void ShowYear()
    {
        // With "19" typed, fields 0 and 1 show digits and field 2 is highlighted; with four digits
        // no field is.
        for (var i = 0; i < _fields.Length; i++)
            _fields[i].Show(i < _year.Length ? _year[i..(i + 1)] : "", isNext: i == _year.Length);
    }

    private static RectNode Hint(string key) => Pieces.Line(key, 25, 540).In(0, Size.Y / 2 - 750);

    /// <summary>Creates a keypad key. place counts from 0 at the top left, three to a row.</summary>
    private static RectNode KeyButton(string name, int place, Color color, RectNode sign, Action press)
    {
        var button = new Button();
        button.Clicked += press;
        return new RectNode(name, new Surface { Color = color, Radius = 34 }, button, new ButtonSound(), sign)
        {
            // Integer division gives the row: place 10 is column 1 of row 3, so x is 0 and y is
            // 398 - 314 - 330 = -246.
            SizeDelta = new Vector2(150, 96), AnchoredPosition = new Vector2((place % 3 - 1) * 166, Size.Y / 2 - 314 - place / 3 * 110),
        };
    }

    private static RectNode Digit(string text, float size, Color color, Color? outline = null) =>
        new RectNode("Digit", new Label { Text = text, Size = size, Color = color, Outline = outline }).Stretch(bottom: 8);

    private static readonly AnimationClip<Dial> Curious = new("Curious", 4, (pose, _) =>
    {
        (pose[Dial.Smile], pose[Dial.MouthOpen], pose[Dial.CheeksUp], pose[Dial.Brows]) = (1, 0.5f, 0.7f, 0.8f);
        (pose[Dial.LookX], pose[Dial.LookY], pose[Dial.Absent]) = (-0.5f, -0.5f, 1);
    }) { Loops = true };

    /// <summary>The pet's current outfit with a party hat.</summary>
    private sealed class Birthday(ICustomizationService customization) : ICustomizationProfileProvider
    {
        private static readonly HatConfig Hat = new("party") { PrefabReference = "models/wardrobe/hats/party" };

        /// <summary>
        /// The with expression makes a changed copy, so the player's own profile keeps its hat.
        /// </summary>
        public CustomizationProfile Profile => customization.CurrentProfile with { Hat = Hat };
    }

    /// <summary>The field for one digit of the year. The next one to fill is highlighted.</summary>
    private sealed class DigitField
    {
        private static readonly (Color Face, Color Lip) Next = (Color.Hex("FFF0D2"), Look.Mood), Other = (Color.Hex("F1EBF9"), Color.Hex("DDD2EE"));

        private readonly Surface _surface = new() { Radius = 28, HasShine = false, HasShadow = false };
        private readonly RectNode _digit = Digit("", 66, Look.Ink);

        /// <summary>
        /// Subtracting 1.5 centres the four fields, at x = -183, -61, 61 and 183.
        /// </summary>
        public DigitField(int number) => Node = new RectNode("Place", _surface, _digit)
        {
            SizeDelta = new Vector2(104, 120), AnchoredPosition = new Vector2((number - 1.5f) * 122, Size.Y / 2 - 184),
        };

        public RectNode Node { get; }

        public void Show(string digit, bool isNext)
        {
            _digit.Get<Label>()!.Text = digit;
            (_surface.Color, _surface.Lip) = isNext ? Next : Other;
        }
    }
}
