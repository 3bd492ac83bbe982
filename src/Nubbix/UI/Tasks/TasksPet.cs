/*
 * Draws a waving pet with a speech bubble whose words follow the state of the task cards. Template
 * creates the view and lays out the pet, the bubble and its tail; OnWake then binds the label to
 * the text key that BubbleKey works out. The list of cards is the caller's own, so tasks assigned
 * to those cards later are taken into account too.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Tasks;

/// <summary>The waving pet behind the level bar, with a speech bubble about the task progress.</summary>
public sealed class TasksPet(IReadOnlyList<GameTaskView> cards) : DataBindingView
{
    private static readonly Vector2 Size = new(440, 300);

    private static readonly AnimationClip<Dial> Waving = new("Waving", 2.4f, (pose, t) =>
    {
        var beat = Swell(t, 1.2f);
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.35f + 0.15f * beat;
        pose[Dial.MouthWide] = 0.3f;
        pose[Dial.CheeksUp] = 0.9f;
        pose[Dial.Brows] = 0.7f;
        pose[Dial.FeelersUp] = 0.5f + 0.2f * beat;
        pose[Dial.RightArmUp] = 0.8f + 0.2f * Wave(t, 0.6f);
        pose[Dial.LookX] = 0.35f;
        pose[Dial.LookY] = -0.75f;
        pose[Dial.LeanLeft] = 0.08f * Wave(t, 2.4f);
    }) { Loops = true };

    private readonly Label _words = new() { Size = 36, Color = Look.Ink, Fits = true };

    [Inject] private readonly Localization _texts = null!;

    public static RectNode Template(IReadOnlyList<GameTaskView> cards)
    {
        var view = new TasksPet(cards);
        var pet = new Tableau(Size, new Node("Pet", new StagePet(Waving))) { Middle = new Vector2(0, 5.1f), Span = 7 }.Template();
        pet.AnchoredPosition = new Vector2(-132, 484);
        var tail = Icon.Template("bubble-tail", Look.Panel, 44);
        (tail.AnchoredPosition, tail.Angles) = (new Vector2(64, 410), new Vector3(0, 0, -8));
        var bubble = new RectNode("Bubble", Look.Sheet(38, lip: 4),
            new RectNode("Words", view._words).Stretch(18, 10, 18, 6)) { SizeDelta = new Vector2(250, 84), AnchoredPosition = new Vector2(176, 444) };
        return new RectNode("Pet", view, pet, tail, bubble);
    }

    /// <summary>
    /// Of the three texts, "task/begin" alone uses the count. That key means that no task is
    /// completed, so the count then equals the number of assigned tasks.
    /// </summary>
    protected override void OnWake() => BindData(BubbleKey, key => _words.Text = _texts.Get(key, new { count = cards.Count(card => card.AssignedTask is { IsCompleted: false }) }));

    /// <summary>
    /// Chooses the text from the completed and open tasks: 0 done gives "task/begin", 1 done and 2
    /// open "task/praise", 3 done and 0 open "task/end". The test for none done comes first, so
    /// cards without tasks also give "task/begin", not "task/end".
    /// </summary>
    private string BubbleKey()
    {
        var (todo, done) = (0, 0);
        foreach (var card in cards)
        {
            // An empty card counts as neither done nor open, or it would keep "task/end" from ever
            // appearing.
            if (card.AssignedTask is not { } task)
                continue;
            if (task.IsCompleted)
                done++;
            else
                todo++;
        }
        return done == 0 ? "task/begin" : todo == 0 ? "task/end" : "task/praise";
    }
}
