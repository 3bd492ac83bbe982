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
        var sources = Directory.CreateDirectory(Path.Combine(_folder.Path, "sources")).FullName;
        var output = Path.Combine(_folder.Path, "baked");
        File.WriteAllText(Path.Combine(sources, "a.cs"), "first");
        File.WriteAllText(Path.Combine(sources, "b.cs"), "first");
        IRecipe[] recipes = [new Note("notes/a.txt", "a.cs"), new Note("notes/b.txt", "b.cs")];

        Assert.Equal(2, new Baker(recipes, sources).Bake(output));
        Assert.Equal(0, new Baker(recipes, sources).Bake(output));

        File.WriteAllText(Path.Combine(sources, "b.cs"), "second");
        Assert.Equal(1, new Baker(recipes, sources).Bake(output));

        File.Delete(Path.Combine(output, "notes/a.txt"));
        Assert.Equal(1, new Baker(recipes, sources).Bake(output));

        Assert.Equal(0, new Baker(recipes[..1], sources).Bake(output));
        Assert.Equal(["a.txt"], Directory.GetFiles(Path.Combine(output, "notes")).Select(Path.GetFileName));
    }

    [Fact]
    public void A_failing_recipe_is_named_spoils_no_other_and_is_tried_again()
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

    private sealed record Note(string Path, string Source) : IRecipe
    {
        public IReadOnlyList<string> Sources => [Source];

        public void Bake(string file) => File.WriteAllText(file, Path);
    }
}
