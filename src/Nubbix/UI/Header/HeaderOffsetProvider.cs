namespace Nubbix.UI;

/// <summary>Insets the top of its node by the header's height.</summary>
public sealed class HeaderOffsetProvider : Component
{
    [Inject] private readonly Header _header = null!;

    protected override void OnWake() => Rect.SetTopOffset(_header.Bar.Size.Y);
}
