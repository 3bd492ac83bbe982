namespace Nubbix.UI;

/// <summary>Opens and closes a dropdown list. The Image on its node shows what the next click does.</summary>
public sealed class DropButton : Component
{
    public required Sprite Enable { get; init; }
    public required Sprite Disable { get; init; }
    public required DropdownList Items { get; init; }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        Items.Toggle();
        Node.Get<Image>()!.Sprite = Items.IsShown ? Disable : Enable;
    };
}
