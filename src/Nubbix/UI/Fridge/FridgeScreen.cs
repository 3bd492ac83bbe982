/*
 * Lays out four rows of up to three substances and keeps them in step with the food service.
 * Template builds rows, shelves and drawer, and passes the screen to the tutorial lesson. After
 * OnStart, a data binding calls RecalcShelf, which removes and adds items, then shows the shelves
 * in use and moves the drawer below them. _items remembers the node of each type, so that items
 * already shown keep their place.
 */
using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Fridge;

/// <summary>Shows the player's substances (foods still in jelly), one item for each type. The pet peeps at them from below the lowest shelf in use.</summary>
public sealed class FridgeScreen : FadingStackScreen
{
    private const int Rows = 4, ItemsCount = 3, LeastShelves = 2;
    /// <summary>
    /// Heights from the bottom edge: rows stand at 946, 720, 494 and 268, and each shelf is 84
    /// below its row.
    /// </summary>
    private const float RowHeight = 226, TopRow = 946, ToShelf = 84, DrawerHeight = 264;

    private static readonly AnimationClip<Dial> Longing = new("Longing", 5, (pose, t) =>
    {
        (pose[Dial.Smile], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.FeelersUp]) = (1, 0.6f, 0.8f, 0.6f);
        (pose[Dial.LookX], pose[Dial.LookY], pose[Dial.Pupils], pose[Dial.Absent]) = (0.7f * Wave(t, 5), 1, 0.6f, 1);
        pose[Dial.MouthOpen] = 0.4f + 0.1f * Swell(t, 2.5f);
        pose[Dial.Tongue] = 0.5f * Swell(t, 2.5f);
        pose[Dial.LeanBack] = 0.3f;
    }) { Loops = true };

    private readonly Dictionary<FoodType, RectNode> _items = [];
    private readonly InvokableEvent<FoodType> _onSubstancePressed = new();

    [Inject] private readonly IFoodService _foodService = null!;

    /// <summary>
    /// Rows from the top down. Shelves has the same order, so one index stands for a row and its
    /// shelf.
    /// </summary>
    public required IReadOnlyList<RectNode> Containers { get; init; }
    public required IReadOnlyList<RectNode> Shelves { get; init; }

    /// <summary>The drawer with the pet behind it. It moves down to make room for more shelves, and is hidden once all are in use.</summary>
    public required RectNode Drawer { get; init; }

    /// <summary>Raised at every press of a substance, even if no melting follows.</summary>
    public Event<FoodType> OnSubstancePressed => _onSubstancePressed;

    public static RectNode Template(Container scope)
    {
        var inside = new RectNode("Inside", new Image { Picture = "pictures/fridge/inside", IsTouchable = true }).Stretch();
        var title = Caption.Template("fridge/choose", new Label { Size = 44, Color = Look.Ink }).On(360, 202);
        RectNode[] rows = [.. Enumerable.Range(0, Rows).Select(row => new RectNode($"Row {row + 1}", new RowLayout())
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, TopRow - row * RowHeight), SizeDelta = new Vector2(630, 190) })];
        RectNode[] shelves = [.. rows.Select(row => new RectNode("Shelf", new Image { Picture = "pictures/fridge/shelf" })
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = row.AnchoredPosition - new Vector2(0, ToShelf), SizeDelta = new Vector2(720, 120) })];
        var drawer = new RectNode("Drawer") { Anchor = new Vector2(0.5f, 0), SizeDelta = new Vector2(720, DrawerHeight) };
        RectNode[] pet = [.. Peek.Over(drawer.SizeDelta, Longing, isOnly: false)];
        // Puts the drawer's front between the pet's first part and the rest in child order.
        // Peek.Over must give at least one part, as pet[0] throws on an empty array.
        foreach (var part in (RectNode[])[pet[0], new RectNode("Front", new Image { Picture = "pictures/fridge/drawer" }).Stretch(), .. pet[1..]])
            drawer.Add(part);
        var screen = new FridgeScreen { Containers = rows, Shelves = shelves, Drawer = drawer };
        var node = new RectNode("Fridge", [screen, new CanvasGroup(), inside, title, .. shelves, drawer, .. rows]).Stretch();
        scope.AddLesson<SubstanceChoosingTutorialManager>(TutorialStep.SubstanceChoosing, node, arguments: [screen]);
        return node;
    }

    protected override void OnStart() => BindData(_foodService.GetSubstanceRecordsCount, _ => RecalcShelf());

    /// <summary>Removes the items that have run out, and adds new ones to the first row with space.</summary>
    private void RecalcShelf()
    {
        // ToArray finishes the query before the loop starts, because the loop removes entries from
        // the dictionary that the query reads.
        foreach (var type in _items.Keys.Except(_foodService.SubstancesRecords.Select(record => record.Type)).ToArray())
        {
            _items.Remove(type, out var gone);
            gone!.Destroy();
        }
        foreach (var record in _foodService.SubstancesRecords)
        {
            // Skips types already shown, and also a new type when all twelve places are taken;
            // that one gets another chance at the next call.
            if (_items.ContainsKey(record.Type) || Containers.FirstOrDefault(row => row.Children.Count < ItemsCount) is not { } free)
                continue;
            var item = _items[record.Type] = free.Add(SubstanceItem.Template(record.Type));
            // Items come and go, so their presses are passed on through the screen's own event,
            // which the lesson can listen to from the start.
            item.Get<SubstanceItem>()!.OnSubstancePressed.AddListener(_onSubstancePressed.Invoke);
        }
        // Goes by the last row with an item, not by the number of items, since a removal can empty
        // a row above it. With items in rows 0 and 2 only, three shelves are used. An empty fridge
        // gives 1 + -1 = 0, raised to two.
        var used = Math.Max(LeastShelves, 1 + Containers.ToList().FindLastIndex(row => row.Children.Count > 0));
        foreach (var (index, shelf) in Shelves.Index())
            shelf.IsActive = index < used;
        Drawer.IsActive = used < Rows;
        // Two shelves put the drawer at 100 and three at -126. With four it is hidden by the line
        // above.
        Drawer.AnchoredPosition = new Vector2(0, 100 - (used - LeastShelves) * RowHeight);
    }
}
