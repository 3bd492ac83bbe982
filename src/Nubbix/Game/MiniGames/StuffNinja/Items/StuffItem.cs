using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>A thing that flies: whole, or in pieces after a cut. When all of it has fallen, it says so and waits to be thrown again.</summary>
public sealed class StuffItem : Component, IPoolObjectSetupHandler
{
    /// <summary>What a swipe can hit.</summary>
    public const string Layer = "Stuff";

    /// <summary>Nobody sees it down there, at any depth.</summary>
    private const float DeactivationHeight = -7.3f;

    private readonly StuffItemConfig _config;
    private readonly InvokableEvent<StuffItem> _onDeactivate = new();

    private StuffItem(StuffItemConfig config)
    {
        _config = config;
        (WholeView, SlicedView) = (new(this), new(config.Id));
    }

    public string Id => _config.Id;
    public StuffItemType Type => _config.Type;
    public WholeStuffItemView WholeView { get; }
    public SlicedStuffItemView SlicedView { get; }
    public bool IsSliced => SlicedView.Node.IsActive;

    /// <summary>Whoever listens still sees whether it was cut.</summary>
    public Event<StuffItem> OnDeactivate => _onDeactivate;

    public static Node Template(StuffItemConfig config)
    {
        var item = new StuffItem(config);
        return new Node(config.Id, item, new Node("Whole", item.WholeView) { IsActive = false }, new Node("Sliced", item.SlicedView) { IsActive = false });
    }

    public void OnSetup() => Node.IsActive = false;

    public void Throw(Vector3 from, Vector3 to) => WholeView.ThrowFromTo(from, to);

    public void Slice(Vector3 viewDirection, Vector3 sliceDirection)
    {
        WholeView.Node.IsActive = false;
        SlicedView.Activate(WholeView.Node, viewDirection, sliceDirection);
    }

    protected override void OnUpdate()
    {
        if (IsSliced ? SlicedView.IsAbove(DeactivationHeight) : WholeView.IsAbove(DeactivationHeight))
            return;
        _onDeactivate.Invoke(this);
        WholeView.Node.IsActive = SlicedView.Node.IsActive = false;
    }
}
