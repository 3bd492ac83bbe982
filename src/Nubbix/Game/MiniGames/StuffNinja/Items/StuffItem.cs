using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>A pooled thrown item, whole or sliced. It raises OnDeactivate when all of it has fallen out of view.</summary>
public sealed class StuffItem : Component, IPoolObjectSetupHandler
{
    /// <summary>Collision layer of the items that a swipe can hit.</summary>
    public const string Layer = "Stuff";

    /// <summary>World y below which an item is out of view at every depth.</summary>
    private const float DeactivationHeight = -7.3f;

    private readonly StuffItemConfig _config;
    private readonly InvokableEvent<StuffItem> _onSlice = new(), _onDeactivate = new();

    private StuffItem(StuffItemConfig config)
    {
        _config = config;
        (WholeView, SlicedView) = (new(this), new(config));
    }

    public string Id => _config.Id;
    public StuffItemType Type => _config.Type;
    public WholeStuffItemView WholeView { get; }
    public SlicedStuffItemView SlicedView { get; }
    public bool IsSliced => SlicedView.Node.IsActive;

    public Event<StuffItem> OnSlice => _onSlice;

    /// <summary>Raised when the item has fallen out of view. IsSliced is still valid in the listeners.</summary>
    public Event<StuffItem> OnDeactivate => _onDeactivate;

    public static Node Template(StuffItemConfig config)
    {
        var item = new StuffItem(config);
        return new Node(config.Id, item, new Node("Whole", item.WholeView) { IsActive = false }, new Node("Sliced", item.SlicedView) { IsActive = false });
    }

    public void OnSetup() => Node.IsActive = false;

    public void Throw(Vector3 from, Vector3 to)
    {
        SlicedView.Node.IsActive = false;
        WholeView.ThrowFromTo(from, to);
    }

    public void Slice(Vector3 viewDirection, Vector3 sliceDirection)
    {
        WholeView.Node.IsActive = false;
        SlicedView.Activate(WholeView.Node, viewDirection, sliceDirection);
        _onSlice.Invoke(this);
    }

    protected override void OnUpdate()
    {
        if (IsSliced ? SlicedView.IsAbove(DeactivationHeight) : WholeView.IsAbove(DeactivationHeight))
            return;
        _onDeactivate.Invoke(this);
        WholeView.Node.IsActive = SlicedView.Node.IsActive = false;
    }
}
