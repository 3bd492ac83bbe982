namespace Nubbix.UI;

/// Lets a screen's content begin below the header.
public sealed class HeaderOffsetProvider : Component
{
    [Inject] private readonly Header _header = null!;

    protected override void OnWake() => ((RectNode)Node).SetTopOffset(_header.Bar.Size.Y);
}
