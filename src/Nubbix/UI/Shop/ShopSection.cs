namespace Nubbix.UI.Shop;

/// <summary>One card of the shop: a picture, a name, a description and a price button.</summary>
public abstract class ShopSection : DataBindingView
{
    /// <summary>The section's id, used by the configured order and as a scroll target.</summary>
    public abstract string Id { get; }

    public virtual bool IsShown => true;

    public abstract RectNode Template();

    /// <summary>Builds the card. name and story are localization keys; terms is the line below the button.</summary>
    protected RectNode Card(float height, string picture, string name, string story, RectNode button, RectNode terms)
    {
        var card = new RectNode(Id, this, Look.Sheet(38)).Sized(680, height);
        card.Add(Pieces.Picture(picture, 150, 150).In(-248, 3));
        card.Add(Caption.Template(name, new Label { Size = 35, Color = Look.Ink, Align = Align.Left, Fits = true }).Sized(300, 50).In(-10, height / 2 - 42));
        card.Add(new RectNode("Story",
            new Label { Size = 24, Font = Font.Body, Color = Pieces.Soft, Align = Align.TopLeft, Wraps = true }, new PText(), new PTextLocalization { Key = story })
            .Sized(300, 68).In(-10, height / 2 - 104));
        card.Add(button.Sized(178, 84).In(232, 14));
        card.Add(terms.Sized(210, 34).In(232, -48));
        return card;
    }

    protected static RectNode Terms(string key) => Caption.Template(key, new Label { Size = 24, Font = Font.Body, Color = Pieces.Soft, Fits = true });

    /// <summary>Creates a button that is disabled from a press until its task ends.</summary>
    protected RectNode Pay(string key, Color color, Func<Task> press)
    {
        var node = TextButton.Template("Button", key, color);
        var button = node.Get<Button>()!;
        button.Clicked += () => Waits.Forget(Press);
        return node;

        async Task Press()
        {
            button.IsInteractable = false;
            try
            {
                await press();
            }
            finally
            {
                button.IsInteractable = true;
            }
        }
    }
}
