namespace Workshop.Baking;

/// <summary>Describes how one content file is generated. Every recipe or collection of recipes in a public static field or property is baked automatically.</summary>
public interface IRecipe
{
    /// <summary>The file's path relative to the output folder, with forward slashes, such as "models/pet.glb".</summary>
    string Path { get; }

    void Bake(string file);
}
