namespace Workshop.Baking;

/// <summary>One file of the game's content: how it is made, and the source files whose change makes it stale.</summary>
public interface IRecipe
{
    /// <summary>Below the output folder, with forward slashes, such as "models/pet.glb".</summary>
    string Path { get; }

    /// <summary>Source files or folders that the result depends on, relative to src/Workshop.</summary>
    IReadOnlyList<string> Sources { get; }

    void Bake(string file);
}
