using Workshop.Baking;
using Workshop.Clay;

namespace Engine.Tests.Workshop;

using Model = global::Workshop.Clay.Model;

public sealed class BakerTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Bakes_only_what_changed_and_removes_what_has_no_recipe()
    {
        Note[] notes = [new("notes/a.txt", () => "first"), new("notes/b.txt", () => "first")];
        Assert.Equal(2, new Baker(notes).Bake(_folder.Path));
        Assert.Equal(0, new Baker(notes).Bake(_folder.Path));

        notes[1] = notes[1] with { Write = () => "second" };
        Assert.Equal(1, new Baker(notes).Bake(_folder.Path));

        File.Delete(_folder["notes/a.txt"]);
        Assert.Equal(1, new Baker(notes).Bake(_folder.Path));

        Assert.Equal(0, new Baker(notes[..1]).Bake(_folder.Path));
        Assert.Equal(["a.txt"], Directory.GetFiles(_folder["notes"]).Select(Path.GetFileName));
    }

    [Fact]
    public void A_fingerprint_depends_only_on_the_code_and_values_that_the_recipe_uses()
    {
        var same = Hash(() => $"{Twice(3)}");
        Assert.Equal(same, Hash(() => $"{Twice(3)}"));

        string[] others =
        [
            Hash(() => $"{Twice(4)}"), Hash(() => $"{Thrice(3)}"), Hash(() => $"{Math.Abs(3)}"),
            Capturing(3), Capturing(4), Hash(() => $"{Three}"), Hash(() => $"{Four}"),
            Hash(() => string.Concat(Threes())), Hash(() => string.Concat(Fours())),
            Hash(() => $"{new Triple()}"), Hash(() => $"{new Quadruple()}"),
            Hash(() => string.Join(' ', Enum.GetNames<Wet>())), Hash(() => string.Join(' ', Enum.GetNames<Dry>())),
        ];
        Assert.Equal(others.Length + 1, others.Append(same).Distinct().Count());

        static string Hash(Func<string> write) => Fingerprint.Of(new Note("note.txt", write));
        static string Capturing(int number) => Hash(() => $"{number}");
    }

    private static readonly int Three = int.Parse("3"), Four = int.Parse("4");
    private static int Twice(int number) => number * 2;
    private static int Thrice(int number) => number * 3;
    private static IEnumerable<int> Threes() { yield return 3; }
    private static IEnumerable<int> Fours() { yield return 4; }
    private sealed class Triple { public override string ToString() => "3"; }
    private sealed class Quadruple { public override string ToString() => "4"; }
    private enum Wet { Rain }
    private enum Dry { Sand }

    [Fact]
    public void Duplicate_part_names_and_paths_are_reported()
    {
        var ball = new Part("Ball", 0.2f, Shapes.Ball(default, 1, default));
        var recipe = new ModelRecipe("twins", () => new Model(ball, ball));
        Assert.Contains("models/twins.glb: Two parts are called \"Ball\"", Assert.Throws<AggregateException>(() => new Baker([recipe]).Bake(_folder.Path)).Message);
        Assert.Contains("2 recipes write models/twins.glb", Assert.Throws<InvalidOperationException>(() => new Baker([recipe, recipe]).Bake(_folder.Path)).Message);
    }

    [Fact]
    public void A_failing_recipe_is_reported_and_retried_and_the_others_still_bake()
    {
        var nothing = Shapes.Ball(default, 1, default).Cut(0.1f, Shapes.Ball(default, 2, default));
        var tooLarge = new Shape(Box.Around(default, new(0.5f)), Shapes.Ball(default, 1, default).At);
        IRecipe[] recipes =
        [
            new ModelRecipe("nothing", () => new Model(new Part("Void", 0.2f, nothing))),
            new ModelRecipe("leak", () => new Model(new Part("Hull", 0.2f, tooLarge))),
            new ModelRecipe("ball", () => new Model(new Part("Ball", 0.2f, Shapes.Ball(default, 1, default)))),
        ];

        for (var attempt = 0; attempt < 2; attempt++)
        {
            var messages = Assert.Throws<AggregateException>(() => new Baker(recipes).Bake(_folder.Path)).InnerExceptions.Select(e => e.Message).Order().ToList();
            Assert.Collection(messages,
                leak => Assert.Contains("models/leak.glb: Hull: ", leak),
                nothing => Assert.Contains("models/nothing.glb: Void: a shape is empty", nothing));
            Assert.Equal(["ball.glb"], Directory.GetFiles(Path.Combine(_folder.Path, "models")).Select(Path.GetFileName));
        }
    }

    [Fact]
    public void A_recipe_that_runs_out_of_memory_is_retried_alone()
    {
        var attempts = 0;
        Assert.Equal(1, new Baker([new Note("large", () => attempts++ == 0 ? throw new OutOfMemoryException() : "It fits")]).Bake(_folder.Path));
        Assert.Equal("It fits", File.ReadAllText(Path.Combine(_folder.Path, "large")));
    }

    private sealed record Note(string Path, Func<string> Write) : IRecipe
    {
        public void Bake(string file) => File.WriteAllText(file, Write());
    }
}
