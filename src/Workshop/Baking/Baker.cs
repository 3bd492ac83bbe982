using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Workshop.Baking;

/// <summary>Writes the content that is missing or older than its recipe, and removes what no recipe makes any more.</summary>
public sealed class Baker(IReadOnlyList<IRecipe> recipes, string? sourceFolder = null)
{
    private const string ManifestName = "manifest.json";
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };
    private readonly string _sourceFolder = sourceFolder ?? WorkshopFolder();

    /// <summary>Returns how many files were written. Throws when any recipe fails, after the others are done and noted.</summary>
    public int Bake(string outputFolder)
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(outputFolder);
        var manifest = Path.Combine(outputFolder, ManifestName);
        var known = ReadManifest(manifest);
        var wanted = recipes.ToDictionary(r => r.Path, SourceHash);
        var stale = recipes.Where(r => known.GetValueOrDefault(r.Path) != wanted[r.Path] || !File.Exists(FileOf(r.Path))).ToList();

        var failures = BakeAll(stale, outputFolder);
        foreach (var path in failures.Keys)
            wanted.Remove(path);

        var gone = known.Keys.Where(path => recipes.All(r => r.Path != path)).ToList();
        foreach (var file in gone.Select(FileOf).Where(File.Exists))
            File.Delete(file);
        if (stale.Count + gone.Count > 0)
            File.WriteAllText(manifest, JsonSerializer.Serialize(new SortedDictionary<string, string>(wanted, StringComparer.Ordinal), Indented));
        if (!failures.IsEmpty)
            throw new AggregateException(failures.Values);

        Console.WriteLine($"Baked {stale.Count} of {recipes.Count} files in {clock.Elapsed.TotalSeconds:F1} s");
        return stale.Count;

        string FileOf(string path) => Path.Combine(outputFolder, path);
    }

    /// <summary>What failed, by path.</summary>
    private static ConcurrentDictionary<string, Exception> BakeAll(List<IRecipe> recipes, string outputFolder)
    {
        var failures = new ConcurrentDictionary<string, Exception>();
        Parallel.ForEach(Partitioner.Create(recipes, EnumerablePartitionerOptions.NoBuffering), recipe =>
        {
            try
            {
                BakeWhole(recipe, Path.Combine(outputFolder, recipe.Path));
            }
            catch (Exception e)
            {
                var cause = e is AggregateException parallel ? parallel.Flatten().InnerExceptions[0] : e;
                failures[recipe.Path] = new InvalidOperationException($"{recipe.Path}: {cause.Message}", cause);
            }
        });
        return failures;
    }

    /// <summary>A broken run must not leave half a file behind that looks finished.</summary>
    private static void BakeWhole(IRecipe recipe, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = Path.Combine(Path.GetDirectoryName(file)!, "~" + Path.GetFileName(file));
        try
        {
            recipe.Bake(unfinished);
            File.Move(unfinished, file, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private static Dictionary<string, string> ReadManifest(string file)
    {
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [] : [];
        }
        catch (JsonException)
        {
            return []; // bake everything again
        }
    }

    private string SourceHash(IRecipe recipe)
    {
        using var hash = System.Security.Cryptography.IncrementalHash.CreateHash(System.Security.Cryptography.HashAlgorithmName.SHA256);
        foreach (var file in recipe.Sources.SelectMany(SourceFiles).Distinct().Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(_sourceFolder, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    private IEnumerable<string> SourceFiles(string source)
    {
        var path = Path.Combine(_sourceFolder, source);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path, "*.cs", SearchOption.AllDirectories)
            : File.Exists(path) ? [path]
            : throw new FileNotFoundException($"A recipe names {source} as its source, which doesn't exist", path);
    }

    private static string WorkshopFolder([CallerFilePath] string thisFile = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(thisFile)!, ".."));
}
