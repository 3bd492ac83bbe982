using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Workshop.Baking;

/// <summary>
/// Bakes the files that are missing or out of date, and deletes files that no longer have a recipe. Several work trees may share a store, a cache folder from which
/// each copies what another has already baked.
/// </summary>
public sealed class Baker(IReadOnlyList<IRecipe> recipes, string? store = null)
{
    private const string ManifestName = "manifest.json";
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    /// <summary>Returns the number of files written. If a recipe fails, throws after the others are baked and recorded in the manifest.</summary>
    public int Bake(string outputFolder)
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(outputFolder);
        var manifest = Path.Combine(outputFolder, ManifestName);
        var known = ReadManifest(manifest);
        var wanted = Fingerprints();
        var stale = recipes.Where(r => known.GetValueOrDefault(r.Path) != wanted[r.Path] || !File.Exists(FileOf(r.Path))).ToList();

        var failures = BakeAll(stale, wanted, outputFolder);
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

    private Dictionary<string, string> Fingerprints()
    {
        if (recipes.GroupBy(r => r.Path).FirstOrDefault(same => same.Count() > 1) is { } duplicates)
            throw new InvalidOperationException($"{duplicates.Count()} recipes write {duplicates.Key}");
        return recipes.AsParallel().Select(r => (r.Path, Fingerprint: Fingerprint.Of(r))).ToDictionary(r => r.Path, r => r.Fingerprint);
    }

    /// <summary>Bakes the recipes in parallel and returns the failures by path.</summary>
    private ConcurrentDictionary<string, Exception> BakeAll(List<IRecipe> stale, Dictionary<string, string> fingerprints, string outputFolder)
    {
        var failures = new ConcurrentDictionary<string, Exception>();
        // Each recipe blocks on parallel loops of its own. Without a limit, the thread pool would start more and more recipes meanwhile and use up the memory.
        var atOnce = new ParallelOptions { MaxDegreeOfParallelism = Math.Min(Environment.ProcessorCount, 8) };
        Parallel.ForEach(Partitioner.Create(stale, EnumerablePartitionerOptions.NoBuffering), atOnce, Bake);
        // Retry the recipes that ran out of memory, one at a time.
        foreach (var recipe in stale.Where(recipe => failures.GetValueOrDefault(recipe.Path)?.InnerException is OutOfMemoryException))
        {
            failures.Remove(recipe.Path, out _);
            Bake(recipe);
        }
        return failures;

        void Bake(IRecipe recipe)
        {
            try
            {
                var file = Path.Combine(outputFolder, recipe.Path);
                var shared = store is null ? null : Path.Combine(store, fingerprints[recipe.Path]);
                if (File.Exists(shared))
                {
                    WriteAtomically(file, unfinished => File.Copy(shared, unfinished));
                    return;
                }
                WriteAtomically(file, recipe.Bake);
                if (shared is not null)
                    WriteAtomically(shared, unfinished => File.Copy(file, unfinished));
            }
            catch (Exception e)
            {
                var cause = e is AggregateException parallel ? parallel.Flatten().InnerExceptions[0] : e;
                failures[recipe.Path] = new InvalidOperationException($"{recipe.Path}: {cause.Message}", cause);
            }
        }
    }

    /// <summary>Writes to a temporary file and renames it, so that an interrupted run leaves no partial file.</summary>
    private static void WriteAtomically(string file, Action<string> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = Path.Combine(Path.GetDirectoryName(file)!, $"~{Environment.ProcessId}-{Path.GetFileName(file)}");
        try
        {
            write(unfinished);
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
            return []; // the manifest is corrupt, so bake everything again
        }
    }
}
