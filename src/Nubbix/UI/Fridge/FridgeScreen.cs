using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Fridge;

/// <summary>Shows the player's substances (foods still in jelly), one item for each type.</summary>
public sealed class FridgeScreen : FadingStackScreen
{
    private const int Rows = 4, ItemsCount = 3;
    private const float RowHeight = 236, TopRow = 990;

    private readonly Dictionary<FoodType, RectNode> _items = [];
    private readonly InvokableEvent<FoodType> _onSubstancePressed = new();

    [Inject] private readonly IFoodService _foodService = null!;

    public required IReadOnlyList<RectNode> Containers { get; init; }

    /// <summary>Raised at every press of a substance, even if no melting follows.</summary>
    public Event<FoodType> OnSubstancePressed => _onSubstancePressed;

    public static RectNode Template(Container scope)
    {
        var (ice, glass) = (Color.Hex("BFE3F7"), Color.Hex("E6F6FD"));
        var back = new RectNode("Back", new Image { Color = Color.Hex("9FD0EE"), IsTouchable = true }).Stretch();
        var inside = new RectNode("Inside", new Surface { Color = glass, Lip = ice, LipHeight = 8, Radius = 60, HasShine = false }).Stretch(left: 22, right: 22, top: 132, bottom: 40);
        var title = Caption.Template("fridge/choose", new Label { Size = 44, Color = Look.Ink });
        (title.Anchor, title.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(0, 1096));
        RectNode[] rows = [.. Enumerable.Range(0, Rows).Select(row => new RectNode($"Row {row + 1}", new RowLayout())
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, TopRow - row * RowHeight), SizeDelta = new Vector2(660, 190) })];
        var planks = rows.Select(row => new RectNode("Plank", new Surface { Color = ice, Radius = 8, LipHeight = 6, HasShine = false })
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = row.AnchoredPosition - new Vector2(0, 92), SizeDelta = new Vector2(640, 22) });
        var screen = new FridgeScreen { Containers = rows };
        var node = new RectNode("Fridge", [screen, new CanvasGroup(), back, inside, .. planks, title, .. rows]).Stretch();
        scope.AddLesson<SubstanceChoosingTutorialManager>(TutorialStep.SubstanceChoosing, node, arguments: [screen]);
        return node;
    }

    protected override void OnStart() => BindData(_foodService.GetSubstanceRecordsCount, _ => RecalcShelf());

    /// <summary>Removes the items that have run out, and adds new ones to the first row with space.</summary>
    private void RecalcShelf()
    {
        foreach (var type in _items.Keys.Except(_foodService.SubstancesRecords.Select(record => record.Type)).ToArray())
        {
            _items.Remove(type, out var gone);
            gone!.Destroy();
        }
        foreach (var record in _foodService.SubstancesRecords)
        {
            if (_items.ContainsKey(record.Type) || Containers.FirstOrDefault(row => row.Children.Count < ItemsCount) is not { } free)
                continue;
            var item = _items[record.Type] = free.Add(SubstanceItem.Template(record.Type));
            item.Get<SubstanceItem>()!.OnSubstancePressed.AddListener(_onSubstancePressed.Invoke);
        }
    }
}
