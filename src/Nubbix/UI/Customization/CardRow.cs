using System.Numerics;

namespace Nubbix.UI.Customization;

/// <summary>A horizontal row of cards, with an optional slide-in animation.</summary>
public sealed class CardRow : Component
{
    private const float RollTime = 1;

    private readonly RowLayout _layout = new() { HugsContent = true };

    [Inject] private readonly Tweens _tweens = null!;

    public float Spacing { init => _layout.Spacing = value; }
    public float Margin { init => _layout.Padding = new(value, 0, value, 0); }

    public RectNode Template() => new("Cards", this, _layout);

    public void Add(RectNode card) => Node.Add(card);
    public void Arrange() => _layout.Arrange();

    /// <summary>Slides the cards out from behind the first one.</summary>
    public async Task RollIn()
    {
        Arrange();
        _layout.Enabled = false;
        var cards = Node.Children.OfType<RectNode>().Select(card => (Card: card, Place: card.AnchoredPosition)).ToArray();
        // reverse the draw order, so that later cards are behind earlier ones
        foreach (var (card, _) in cards)
            card.SiblingIndex = 0;
        await _tweens.To(this, 0, 1, RollTime, part =>
        {
            foreach (var (card, place) in cards)
                card.AnchoredPosition = Vector2.Lerp(cards[0].Place, place, part);
        }).Ease(Ease.OutSine);
        foreach (var (card, _) in cards)
            card.SiblingIndex = cards.Length - 1;
        _layout.Enabled = true;
    }
}
