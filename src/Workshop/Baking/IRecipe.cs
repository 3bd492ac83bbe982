namespace Workshop.Baking;

/// <summary>One file of the game's content, and how it is made. A public static field or property that holds one, or several, is all it takes to have them baked.</summary>
public interface IRecipe
{
    /// <summary>Below the output folder, with forward slashes, such as "models/pet.glb".</summary>
    string Path { get; }

    void Bake(string file);
}
