/*
 * Builds the feeding screen and keeps its two-row shelf in step with the food records. Template
 * lays out the nodes and adds the lessons. OnWake registers a gaze target and listens for eaten
 * food, then OnStart binds the shelf to the record count and starts the glance loop. RecalcShelf
 * only adds items, while OnFoodEaten takes a kind off its row once the last piece is gone and then
 * refills the free place. The glance loop reads the same rows, so it follows each change of the
 * shelf.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.UI.Garden;
using Nubbix.UI.Offers;

namespace Nubbix.UI.Vivarok;

/// <summary>The feeding screen: the player's food on a shelf in front of the pet.</summary>
public sealed class SatietyScreen : CareScreen
{
    /// <summary>
    /// Longest time in seconds that the pet looks at one food; the start of a meal cuts it short.
    /// </summary>
    private const float GlanceTime = 2;

    /// <summary>How far the pet is raised to appear above the shelf, in world units.</summary>
    private static readonly Vector3 PetOffset = new(0, 1.6f, 0);

    [Inject] private readonly IFoodService _foodService = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetizationService = null!;
    [Inject] private readonly UserTargetManager _userTargetManager = null!;
    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly SideButtonsPanel _sidePanel = null!;
    [Inject] private readonly Random _random = null!;

    private UITargetProvider _targetProvider = null!;

    public required IReadOnlyList<ShelfRow> Containers { get; init; }
    public required Node EmptyShelf { get; init; }
    public required Node Box { get; init; }
    public required RectNode Garden { get; init; }
    /// <summary>
    /// A lazy query over the rows, so each enumeration sees the items as they are at that moment.
    /// </summary>
    public IEnumerable<FoodItem> Items => Containers.SelectMany(container => container.Items.Values);

    public static RectNode Template(Container scope)
    {
        // Room for twelve kinds in all. The back row comes first in the list, so it fills up
        // before the front row.
        ShelfRow[] rows = [new("Back row", 6, y: 186), new("Front row", 6, y: 92)];
        var empty = FoodBox.EmptyShelf();
        var box = FoodBox.Template();
        (box.Anchor, box.AnchoredPosition) = (Vector2.UnitX, new Vector2(-162, 290));
        var board = WoodenBoard.Template("Shelf", new Vector2(700, 210), WoodenBoard.Plank(680));
        board.AnchoredPosition = new Vector2(0, 137);
        var grill = GrillButton.Template();
        (grill.Anchor, grill.AnchoredPosition) = (Vector2.UnitX, new Vector2(-66, 306));
        var garden = GardenButton.Template();
        (garden.Anchor, garden.AnchoredPosition) = (Vector2.Zero, new Vector2(66, 306));
        garden.Add(new ComponentOffsetAnimation { FromOffset = new Vector3(-160, 0, 0) });
        var more = PlusButton.Template(OfferPlacement.FoodManual);
        (more.Anchor, more.AnchoredPosition) = (Vector2.Zero, new Vector2(162, 290));
        var screen = new SatietyScreen { Containers = rows, EmptyShelf = empty, Box = box, Garden = garden };
        var node = new RectNode("Satiety", screen, new CanvasGroup(), board, rows[0].Node, rows[1].Node, empty, garden, grill, more, box).Stretch();
        scope.AddLesson<FeedingTutorialManager>(TutorialStep.Feeding, node, idleSeconds: 2, arguments: [screen, grill]);
        // Decided once, while the screen is built: a lesson that falls due later isn't added to
        // this instance.
        if (FridgeOpeningTutorialManager.IsDue(scope.Resolve<ITutorialService>()))
            scope.AddLesson<FridgeOpeningTutorialManager>(TutorialStep.FridgeOpening, node, arguments: [grill]);
        scope.AddLesson<GardenOpenTutorialManager>(TutorialStep.GardenOpening, node, priority: PromptPriority.Hint, arguments: [garden]);
        return node;
    }

    public override void OnAppear(Action? onComplete)
    {
        _instance.View?.SetOffset(PetOffset);
        base.OnAppear(onComplete);
    }

    public override void OnDisappear(Action? onComplete)
    {
        _instance.View?.ClearOffset();
        base.OnDisappear(onComplete);
    }

    protected override void OnWake()
    {
        _targetProvider = Container.Create<UITargetProvider>();
        _userTargetManager.AddProvider(_targetProvider);
        _signalBus.Subscribe<FoodEatenEvent>(OnFoodEaten, Lifetime);
    }

    protected override void OnStart()
    {
        // Only the change of the count matters here; RecalcShelf ignores the value and reads the
        // service again.
        BindData(_foodService.GetFoodRecordsCount, _ => RecalcShelf());
        BindData(() => Garden.IsActive && !_sidePanel.Reaches(Garden), isShown => ContextSwitchPanel.Slide(Garden, isShown));
        Waits.Forget(TrackFoodCell);
        // Covers opening the screen without any food; running out later is handled by OnFoodEaten.
        TryShowSetModal();
    }

    /// <summary>
    /// Balances AddProvider in OnWake, so that the manager, which is injected from elsewhere,
    /// doesn't keep a target of a destroyed screen.
    /// </summary>
    protected override void OnDestroy() => _userTargetManager.RemoveProvider(_targetProvider);

    /// <summary>Adds each owned kind of food that isn't on the shelf yet, as long as there is room.</summary>
    private void RecalcShelf()
    {
        // The empty shelf and the food box are never shown together, and the box also waits for
        // the end of the main tutorial.
        EmptyShelf.IsActive = _foodService.GetFoodRecordsCount() == 0;
        Box.IsActive = !EmptyShelf.IsActive && _tutorial.IsGameFlowTutorialCompleted();
        foreach (var record in _foodService.FoodRecords)
        {
            // Items is evaluated anew for each record, so a kind added a moment ago counts as
            // present. With both rows full, FirstOrDefault gives null and the record is passed
            // over: of thirteen kinds, the last stays off the shelf until a place is free and this
            // runs again.
            if (Items.All(item => item.FoodType != record.Type))
                Containers.FirstOrDefault(container => container.HasRoom)?.Add(record.Type, Rect);
        }
    }

    private void OnFoodEaten(FoodEatenEvent eaten)
    {
        // Other pieces of this kind are left, so its item stays on the shelf.
        if (_foodService.GetFoodRecordByType(eaten.Type).Count > 0)
            return;
        // The row that holds the kind isn't tracked; rows without it ignore the call.
        foreach (var container in Containers)
            container.Remove(eaten.Type);
        // Must follow the removal, because a kind that found no room earlier can now take the
        // freed place.
        RecalcShelf();
        TryShowSetModal();
    }

    private void TryShowSetModal()
    {
        if (_foodService.GetFoodRecordsCount() == 0)
            Waits.Forget(_inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.FoodIsOver)));
    }

    /// <summary>Makes the pet glance from one food to another while it isn't eating.</summary>
    private async Task TrackFoodCell()
    {
        FoodItem? previous = null;
        while (true)
        {
            // Leaves out the food just looked at, so that the gaze moves on. A lone item is
            // exempt, or the choice would be empty and the gaze would drop after every glance.
            var choice = Items.Where(item => item != previous || Items.Count() == 1).ToArray();
            // Nothing to look at, or the pet is eating: clear the target and check again in the
            // next frame. Forgetting the previous food makes every item eligible afterwards. The
            // await is essential, since without it this branch would loop without ever giving up
            // the thread.
            if (choice.Length == 0 || IsEating)
            {
                previous = null;
                _targetProvider.SetTargetUIElement(null);
                await Waits.NextFrame();
                continue;
            }
            previous = choice[_random.Next(choice.Length)];
            _targetProvider.SetTargetUIElement(previous.Node);
            var end = Clock.Time + GlanceTime;
            await Waits.Until(() => IsEating || Clock.Time >= end);
        }
    }

    /// <summary>
    /// False while there is no state machine, so the pet may glance about before one exists.
    /// </summary>
    private bool IsEating => _instance.StateMachine?.CurrentState is EatingState;
}

/// <summary>One row of the food shelf and its items.</summary>
public sealed class ShelfRow(string name, int itemsCount, float y)
{
    private static readonly Vector2 CellSize = new(112, 94);

    private readonly Dictionary<FoodType, FoodItem> _items = [];

    public RectNode Node { get; } = new(name, new RowLayout())
        { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, y), SizeDelta = new Vector2(Camera.Screen.X, CellSize.Y) };
    public IReadOnlyDictionary<FoodType, FoodItem> Items => _items;
    public bool HasRoom => _items.Count < itemsCount;

    /// <summary>Adds a kind of food. dragContainer is the parent of a piece while it is held.</summary>
    public void Add(FoodType type, RectNode dragContainer)
    {
        // Items pop up one after another: the first in a row starts at once, the sixth after 5 ×
        // 0.04 = 0.2 seconds.
        var popUp = new ComponentScaleAnimation { Delay = 0.04f * _items.Count };
        // Expects a kind that the row doesn't hold yet, and HasRoom to be true. Neither is checked
        // here; RecalcShelf checks both before calling.
        _items[type] = Node.Add(FoodItem.Template(type, CellSize, dragContainer, popUp)).Get<FoodItem>()!;
    }

    public void Remove(FoodType type)
    {
        // The entry leaves the dictionary together with its node, so Items never offers a
        // destroyed node as a gaze target.
        if (_items.Remove(type, out var item))
            item.Node.Destroy();
    }
}
