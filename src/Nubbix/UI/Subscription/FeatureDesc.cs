using Nubbix.Services.Offers;

namespace Nubbix.UI.Subscription;

/// <summary>Lists a parcel's contents, one row for each kind of item in it. The config can override the texts.</summary>
public sealed class FeatureDesc : Component
{
    private static readonly (FeatureType Type, string Picture, string Key)[] Kinds =
    [
        (FeatureType.RandomFoodByDay, "foods/cake", "sub/meals"), (FeatureType.RandomSoapByDay, "soaps/turtle", "sub/soaps"),
        (FeatureType.RandomLootBoxByDay, "eggs/allreward", "sub/eggs"), (FeatureType.RandomBonusLootBoxByDay, "eggs/color", "sub/more-eggs"),
    ];

    private readonly List<(FeatureType Type, string Key, RectNode Row, Label Text)> _rows = [];

    [Inject] private readonly Localization _texts = null!;

    /// <summary>Whether a row with an override text is shown even if the offer has no item of its kind.</summary>
    public bool ShowsAllWords { get; init; }

    public RectNode Template(float width, float rowHeight, float size)
    {
        var column = new RectNode("Features", this, new ColumnLayout { Align = Align.Top }).Sized(width, rowHeight * Kinds.Length);
        foreach (var (type, picture, key) in Kinds)
        {
            var text = new Label { Size = size, Color = Look.Ink, Font = Font.Body, Align = Align.Left, Fits = true };
            var row = column.Add(new RectNode($"{type}",
                Pieces.Picture(picture, rowHeight * 0.9f, rowHeight * 0.9f).In(rowHeight / 2 - width / 2, 0),
                Pieces.Text(text, width - rowHeight - 20).In(rowHeight / 2 + 10, 0)).Sized(width, rowHeight));
            _rows.Add((type, key, row, text));
        }
        return column;
    }

    /// <summary>Fills the rows for an offer. wordsFor returns a row's override text, or null or empty for the default.</summary>
    public void Show(Offer offer, Func<FeatureType, string?> wordsFor)
    {
        var content = ParcelContent.Daily(offer);
        var tokens = new { meals = content.Meals, soaps = content.Soaps, eggs = content.Eggs, more = content.BonusEggs, days = content.BonusDays };
        foreach (var (type, key, row, text) in _rows)
        {
            var words = wordsFor(type);
            var hasWords = !string.IsNullOrEmpty(words);
            row.IsActive = hasWords && ShowsAllWords || offer.Features.Exists(feature => feature.Type == type);
            text.Text = hasWords ? words! : _texts.Get(key, tokens);
        }
    }
}
