namespace Desktop;

/// <summary>What the program was told at its start.</summary>
sealed record Options
{
    public const string Help = """
        Ginkgo [gallery [assets] | develop] [--server URL] [--data DIR] [--size WxH]
          gallery        shows all that screens are made of, to be tried out by hand
          gallery assets shows every screen, picture and sound of the game by its name
          develop        asks for servers and files at the start, and shows the log in the game
          --server URL   plays on this server instead of one of its own; a program that has one names it when it starts,
                         and can be joined from this machine only
          --data DIR     keeps preferences, downloads and accounts in this folder
          --size WxH     opens the window with this size, as 1920x1080
        F11 or Alt+Enter fills the screen with the game, and makes it a window again.
        """;

    public bool IsGallery { get; private init; }
    public bool IsGalleryOfAssets { get; private init; }
    public bool IsDevelopment { get; private init; }
    public Uri? Server { get; private init; }
    public string? DataFolder { get; private init; }
    public (int Width, int Height) Size { get; private init; } = (1280, 720);

    /// <summary>Reads the arguments; null if they make no sense or ask for help.</summary>
    public static Options? Read(ReadOnlySpan<string> arguments)
    {
        var options = new Options
        {
            IsGallery = arguments is ["gallery", ..],
            IsGalleryOfAssets = arguments is ["gallery", "assets", ..],
            IsDevelopment = arguments is ["develop", ..],
        };
        arguments = arguments switch
        {
            ["gallery", "assets", .. var rest] => rest,
            ["gallery" or "develop", .. var rest] => rest,
            _ => arguments,
        };
        for (; arguments.Length > 0; arguments = arguments[2..])
        {
            if (arguments.Length == 1 || Take(options, arguments[0], arguments[1]) is not { } next)
                return null;
            options = next;
        }
        return options;
    }

    static Options? Take(Options options, string name, string value) => name switch
    {
        "--server" when Uri.TryCreate(value.TrimEnd('/'), UriKind.Absolute, out var server) && server.Scheme is "http" or "https" =>
            options with { Server = server },
        "--data" when value != "" => options with { DataFolder = value },
        "--size" when value.Split('x') is [var width, var height]
                && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w > 0 && h > 0 =>
            options with { Size = (w, h) },
        _ => null,
    };
}
