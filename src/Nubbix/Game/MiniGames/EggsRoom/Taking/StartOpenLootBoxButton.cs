using System.Numerics;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.Taking;

/// <summary>Fired when the player starts to open an egg.</summary>
public readonly record struct OpenLootBoxButtonSignal(LootBoxType LootBoxType);

/// <summary>The large button at the stand. It pops up when there is an egg to open.</summary>
public sealed class StartOpenLootBoxButton : Component
{
    private const float Size = 0.62f;

    [Inject] private readonly Tweens _tweens = null!;

    public Collider Collider { get; } = new(Form.Capsule(1.2f, 2.4f));

    public static Node Create(Content content)
    {
        var model = content.Load<Model>("models/eggs/button").Build();
        model.Find("Cap")!.Add(new Node("Star", new Sign { Picture = "pictures/icons/star", Size = 0.95f }) { Position = new Vector3(0, 0.9f, 0), Angles = new Vector3(-90, 0, 0) });
        var button = new StartOpenLootBoxButton();
        return new Node("Button", button, button.Collider, model)
            { Position = new Vector3(0, 0.95f, 2.1f), Angles = new Vector3(58, 0, 0), IsActive = false };
    }

    public void Show()
    {
        _tweens.Kill(Node);
        (Node.IsActive, Node.Scale) = (true, Vector3.Zero);
        _tweens.ScaleTo(Node, Size, 0.5f).Ease(Ease.OutBounce);
    }

    public void Hide()
    {
        _tweens.Kill(Node);
        _tweens.ScaleTo(Node, 0, 0.3f).Ease(Ease.InBack).OnDone(() => Node.IsActive = false);
    }

    /// <summary>Animates the button's cap down, then resets it.</summary>
    public void PushButton()
    {
        var cap = Node.Find("Cap")!;
        _tweens.Kill(cap);
        _tweens.MoveTo(cap, new Vector3(0, -0.22f, 0), 0.5f).OnDone(() => cap.Position = Vector3.Zero);
    }
}
