/*
 * Shows a cabinet with two usable entries, two locked ones and a pair of doors that open when the
 * screen becomes active and close before it leaves. Template builds the entries and doors and adds
 * the lesson for each usable entry. A click goes through Choose, which runs the command for the
 * matching context. Closing the doors takes time, and _chosen keeps track of the latest choice
 * during it.
 */
using System.Numerics;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;
using Nubbix.UI.Tasks;

namespace Nubbix.UI.Vivarok;

/// <summary>The bathroom cabinet, where the player chooses cleaning or washing. The items behind the left door are locked; tapping one opens the tasks screen.</summary>
public sealed class HygieneScreen : CareScreen, IBathroomScreen
{
    /// <summary>Offset of the tutorial hand's fingertip from an entry's centre.</summary>
    public static readonly Vector2 AbovePicture = new(0, 60);

    /// <summary>
    /// The two halves cover 568 of the cabinet's 584 units in width, which leaves a frame of 8 on
    /// either side.
    /// </summary>
    private static readonly Vector2 Cabinet = new(584, 250), Half = new(284, 226);
    private static readonly Vector3 PetOffset = new(0, 2.3f, 0);

    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;

    /// <summary>
    /// Command type of the latest choice, or null before the first. It is never reset, so this
    /// instance ignores a second tap on the same entry until the other one has been chosen.
    /// </summary>
    private Type? _chosen;

    public required DoorShelf DoorShelfLeft { get; init; }
    public required DoorShelf DoorShelfRight { get; init; }
    public required Button CleaningButton { get; init; }
    public required Button WashingButton { get; init; }

    public static RectNode Template(Container scope)
    {
        var (left, right) = (DoorShelf.Template(-1, Half), DoorShelf.Template(1, Half));
        // Entries are 138 wide and stand 140 apart, at -210, -70, 70 and 210. The negative pair
        // lies behind the left door and the positive pair behind the right one.
        var cleaning = Entry("Clean", 70, "things/tweezers", "hygiene/clean");
        var washing = Entry("Wash", 210, "things/shower", "hygiene/wash");
        RectNode[] locked = [Entry("Toothbrush", -210, "things/toothbrush"), Entry("Aid kit", -70, "things/aid-kit")];
        foreach (var entry in locked)
            entry.Add(new TasksSideButton());
        var cabinet = WoodenBoard.Template("Cabinet", Cabinet, [.. locked, cleaning, washing, left, right]);
        cabinet.AnchoredPosition = new Vector2(0, 160);
        var screen = new HygieneScreen
        {
            DoorShelfLeft = left.Get<DoorShelf>()!, DoorShelfRight = right.Get<DoorShelf>()!,
            CleaningButton = cleaning.Get<Button>()!, WashingButton = washing.Get<Button>()!,
        };
        var node = new RectNode("Hygiene", screen, new CanvasGroup(), cabinet).Stretch();
        var tutorial = scope.Resolve<ITutorialService>();
        // The short door needs both an unfinished main tutorial and at least one unfinished
        // lesson. With cleaning done and washing not, it is short; once both are done, it has full
        // height even if the main tutorial still runs. This is settled when the screen is built.
        if (!tutorial.IsGameFlowTutorialCompleted() && !(tutorial.IsStepCompleted(TutorialStep.Cleaning) && tutorial.IsStepCompleted(TutorialStep.Washing)))
            screen.DoorShelfRight.SetActiveShortTutorDoor();
        scope.AddLesson<CleaningOpeningTutorialManager>(TutorialStep.Cleaning, node, arguments: [cleaning]);
        scope.AddLesson<WashingOpeningTutorialManager>(TutorialStep.Washing, node, arguments: [washing]);
        return node;
    }

    public override void OnAppear(Action? onComplete)
    {
        _instance.View?.SetOffset(PetOffset);
        base.OnAppear(onComplete);
    }

    /// <summary>Opens the doors; the left one stays closed during the main tutorial.</summary>
    public override void OnBecameActive()
    {
        if (_tutorialService.IsGameFlowTutorialCompleted())
            Waits.Forget(DoorShelfLeft.OpenAnimateDoorShelf());
        Waits.Forget(DoorShelfRight.OpenAnimateDoorShelf());
        base.OnBecameActive();
    }

    public override void OnDisappear(Action? onComplete)
    {
        _instance.View?.ClearOffset();
        // the tasks screen must not open over the next activity
        foreach (var locked in Node.GetInChildren<TasksSideButton>())
            locked.Node.Get<Button>()!.IsInteractable = false;
        base.OnDisappear(onComplete);
    }

    /// <summary>
    /// Both doors turn at the same time, and the task ends when the slower one has finished. A left
    /// door that never opened just turns from 0 to 0.
    /// </summary>
    protected override Task BeforeDisappearing() => Task.WhenAll(DoorShelfLeft.CloseAnimationDoorShelf(), DoorShelfRight.CloseAnimationDoorShelf());

    protected override void OnWake()
    {
        CleaningButton.Clicked += Choose<ApplyCleaningContext>;
        WashingButton.Clicked += Choose<ApplyWashingContext>;
    }

    /// <summary>Switches to the chosen context. While the doors close, the player may still choose the other one, unless they have left the bathroom.</summary>
    private void Choose<T>() where T : BaseContextApplyingCommand
    {
        // The washing and cleaning screens are IBathroomScreen too, so a change of mind still
        // counts when one of them is already current. Any other screen, or none, ends the choice.
        if (_chosen == typeof(T) || Navigator.Current is not IBathroomScreen)
            return;
        // Set before the command starts, so that a quick second tap is already recognised as a
        // repeat.
        _chosen = typeof(T);
        Waits.Forget(Command.Create<T>(Container).Execute());
    }

    private static RectNode Entry(string name, float x, string picture, string? key = null)
    {
        var entry = new RectNode(name, new Button(), new ButtonSound(),
            new RectNode("Picture", new Image { Picture = $"pictures/{picture}", KeepsAspect = true }) { SizeDelta = new Vector2(128), AnchoredPosition = new Vector2(0, 18) })
            { AnchoredPosition = new Vector2(x, 0), SizeDelta = new Vector2(138, 200) };
        // An entry without a text key is a locked one and gets a lock in place of the caption.
        var label = key is null ? Thing.Template("lock", 44) : Caption.Template(key, new Label { Size = 30, Color = Look.Ink });
        label.AnchoredPosition = new Vector2(0, -72);
        entry.Add(label);
        return entry;
    }
}
