/*
 * Arranges outfits in rows that drift to the left until the player holds them. The displayer
 * splits the list into chunks and creates one scroll view for each. A scroll view loads its
 * pictures first and then passes Init the count, a fill callback, the item template and the item
 * size.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Offers;

/// <summary>Shows outfits in up to three endless rows that scroll automatically and can be dragged.</summary>
public static class ChestOffersListsDisplayer
{
    private const int Rows = 3;
    private const float Spacing = 10;

    public static RectNode Template(IReadOnlyList<ChestConfig> looks, Vector2 size)
    {
        // Rounds up so that three rows are enough: 7 outfits give rows of 3, 3 and 1, while 4 give
        // two rows of 2. The list must not be empty, because Chunk rejects a size of 0.
        var rows = looks.Chunk((looks.Count + Rows - 1) / Rows).ToArray();
        // There is a gap above, below and between the rows. With a height of 340 and three rows,
        // each is (340 - 40) / 3 = 100 high and they are centred at 110, 0 and -110.
        var height = (size.Y - Spacing * (rows.Length + 1)) / rows.Length;
        return new RectNode("Rows", [.. rows.Select((row, i) => ChestsInfiniteScroll.Template(row, new Vector2(size.X, height)).In(0, (size.Y - height) / 2 - Spacing - i * (height + Spacing)))]) { SizeDelta = size };
    }
}

public sealed class ChestsInfiniteScroll(IReadOnlyList<ChestConfig> looks, Vector2 size) : LoopedScrollView<ChestScrollItem>
{
    private const float AutoScrollSpeed = 60;

    [Inject] private readonly Content _content = null!;

    public static RectNode Template(IReadOnlyList<ChestConfig> looks, Vector2 size)
    {
        var content = new RectNode("Content");
        var scroll = new ScrollList { Content = content };
        return new RectNode("Row", scroll, new ChestsInfiniteScroll(looks, size) { ScrollRect = scroll, ItemsSpacing = 14 }, content) { SizeDelta = size };
    }

    /// <summary>Fills the row once all its pictures are loaded.</summary>
    protected override void OnStart() => Waits.Forget(async () =>
    {
        // WhenAll keeps the order of its tasks, so pictures[index] belongs to looks[index].
        var pictures = await Waits.Await(Task.WhenAll(looks.Select(look => _content.LoadAsync<Sprite>(look.PreviewSpriteReference))));
        Init(looks.Count, (item, index) => item.Show(looks[index].CardColor, pictures[index]), ChestScrollItem.Template, new Vector2(size.Y * ChestScrollItem.AspectRatio, size.Y));
    });

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Multiplying by the frame time keeps the speed at 60 units per second at any frame rate.
        // The drift stops while the row is held, so it doesn't work against the drag.
        if (!ScrollRect.IsHeld)
            ScrollRect.Content.AnchoredPosition -= new Vector2(AutoScrollSpeed * Clock.Delta, 0);
    }
}

public sealed class ChestScrollItem : Component
{
    public const float AspectRatio = 0.75f;

    private readonly Surface _ground = new() { Radius = 38, HasShine = false };
    private readonly Image _chestImage = new() { KeepsAspect = true };

    public static RectNode Template()
    {
        var item = new ChestScrollItem();
        return new RectNode("Look", item, item._ground, new RectNode("Picture", item._chestImage).Stretch(12, 16, 12, 12));
    }

    public void Show(Color color, Sprite picture) => (_ground.Color, _chestImage.Sprite) = (color, picture);
}
