namespace Nubbix.UI;

/// <summary>Lets a screen's content begin below the header.</summary>
public sealed class HeaderOffsetProvider : Component
{
    [Inject] private readonly Header _header = null!;

    protected override void OnWake() => Rect.SetTopOffset(_header.Bar.Size.Y);
}
